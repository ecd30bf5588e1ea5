// Checks that names used in tables exist: templates, and their clips, skins and slots. It does not parse the
// templates, but searches them and the files that they name for the quoted name.
#include <filesystem>
#include <map>
#include "engine/base/Files.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;
namespace fs = std::filesystem;

namespace {
using Words = std::set<std::string>;

Words QuotedWords(const std::string& text) {
    Words words;
    for (std::size_t begin = 0; (begin = text.find('"', begin)) != text.npos;) {
        const std::size_t end = text.find('"', begin + 1);
        if (end == text.npos) break;
        words.insert(text.substr(begin + 1, end - begin - 1));
        begin = end + 1;
    }
    return words;
}

// The names that each template must contain.
std::map<std::string, Words> NamedTemplates() {
    std::map<std::string, Words> templates;
    for (const auto* row : TableExtension::GetMonsterTableList()) {
        Words& words = templates["Character/" + row->PrefabName];
        words.insert({row->SkinName, row->AniNameIdle, row->AniNameMove, row->AniNameAttack,
                      row->AniNameAttack2, "Die"});
        for (const std::string& slots : {row->EyeColorSlotsName, row->BodyColorSlotsName})
            for (const std::string& slot : CellParser::ParsingStringList(slots)) words.insert(slot);
    }
    for (const auto* row : TableExtension::GetHeroEquipmentTableList()) {
        if (row->HitEffectPrefabName != "none") templates["Effect/" + row->HitEffectPrefabName];
        if (row->PrefabName.empty()) continue;
        templates["Character/" + row->PrefabName].insert(
            {row->SkinName, row->AniNameIdle, row->AniNameAttack});
        if (row->WeaponDistanceType == WeaponDistanceType::Far)
            templates[fmt::format("Character/ProjectileGun{:03}", row->EquipmentLocalIndex)].insert(
                fmt::format("{}/Bullet", row->EquipmentLocalIndex));
    }
    for (const auto* row : TableExtension::GetSpecialAbilityTableList())
        if (!row->SpecialAbilityProjectile.empty()) templates["Character/" + row->SpecialAbilityProjectile];
    for (const auto* row : TableExtension::GetDropItemTableList())
        templates["Character/" + row->PrefabName].insert({row->SkinName, row->AniNameIdle});
    for (const auto* row : TableExtension::GetHeroTableList())
        templates["Character/Hero"].insert(row->SkinName);
    return templates;
}

Words WordsOf(const std::string& text) {
    Words words = QuotedWords(text);
    for (const std::string& word : QuotedWords(text))
        if (const auto named = Engine::App().resources.ReadFile(word + ".xml"))
            words.merge(QuotedWords(*named));
    return words;
}

void Need(Report& report, const std::string& name, bool exists) {
    report.Expect(exists, "a table names {}, which does not exist", name);
}

void NeedTemplates(Report& report) {
    for (const auto& [path, words] : NamedTemplates()) {
        const auto text = Engine::App().resources.ReadFile(path + ".xml");
        Need(report, path, text.has_value());
        if (!text) continue;
        Words there = WordsOf(*text);
        there.insert("Default");  // every figure has this skin
        for (const std::string& word : words) Need(report, path + " " + word, there.contains(word));
    }
}

// The object's full name must be in a template or in the code, or the code must compose it from its first
// part and a number or word.
void NeedSceneObjects(Report& report) {
    std::string all;
    for (const char* folder : {"resources/View", "resources/Widgets", "game"})
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (entry.path().extension() == ".cpp" || entry.path().extension() == ".xml")
                all += Engine::ReadFile(entry.path()).ValueOr("");
    for (const auto* row : TableExtension::GetTutorialTableList()) {
        const std::string& name = row->GuideTargetPrefabName;
        if (name == "none") continue;
        const std::string stem = "\"" + name.substr(0, name.find('_'));
        Need(report, "object " + name,
             all.find("\"" + name + "\"") != all.npos || all.find(stem + "_") != all.npos);
    }
}

void NeedDrawings(Report& report) {
    const std::string list = Engine::ReadFile("art/sprites/tables.tsv").ValueOr("");
    for (const std::string_view line : Engine::Split(list, '\n')) {
        const std::string drawing(line.substr(line.find('\t') + 1));
        if (!drawing.empty())
            Need(report, "drawing " + drawing, fs::exists("art/drawings/" + drawing + ".svg"));
    }
}
}  // namespace

void CheckNames(Report& report) {
    NeedTemplates(report);
    NeedSceneObjects(report);
    NeedDrawings(report);
}
}  // namespace Check
