// Checks that names used in tables exist: templates, and their clips, skins and slots. It does not parse the
// templates, but searches them and the files that they name for the quoted name.
#include <filesystem>
#include <map>
#include <set>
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

// Collects the texts between pairs of quotes. From skin="Red" clip="Run" it takes Red and Run, but
// not the part between them, because the search goes on after the closing quote.
Words QuotedWords(const std::string& text) {
    Words words;
    for (std::size_t begin = 0; (begin = text.find('"', begin)) != text.npos;) {
        const std::size_t end = text.find('"', begin + 1);
        // A last quote without a partner ends the search, and the text after it is ignored.
        if (end == text.npos) break;
        words.insert(text.substr(begin + 1, end - begin - 1));
        begin = end + 1;
    }
    return words;
}

// The names that each template must contain.
std::map<std::string, Words> NamedTemplates() {
    // The key is the path without its ending, and the set holds the words needed in it. Rows that
    // share a template add to the same set, so the file must satisfy all of them.
    std::map<std::string, Words> templates;
    for (const auto* row : TableExtension::GetMonsterTableList()) {
        Words& words = templates["Character/" + row->PrefabName];
        words.insert(
            {row->SkinName, row->AniNameIdle, row->AniNameMove, row->AniNameAttack, row->AniNameAttack2});
        for (const std::string& slot : CellParser::ParsingStringList(row->BodyColorSlotsName))
            words.insert(slot);
    }
    for (const auto* row : TableExtension::GetHeroEquipmentTableList()) {
        // The access alone creates an entry with no words, which means that the file must exist
        // but may contain anything.
        if (row->HitEffectPrefabName != "none") templates["Effect/" + row->HitEffectPrefabName];
        // Items without a template of their own still need their hit effect, so this comes after
        // it.
        if (row->PrefabName.empty()) continue;
        templates["Character/" + row->PrefabName].insert(
            {row->SkinName, row->AniNameIdle, row->AniNameAttack});
        // Far weapons also need a projectile, named by the local index. Index 7 needs
        // Character/ProjectileGun007 with the word "7/Bullet": three digits in the path, but none
        // added in the word.
        if (row->WeaponDistanceType == WeaponDistanceType::Far)
            templates[fmt::format("Character/ProjectileGun{:03}", row->EquipmentLocalIndex)].insert(
                fmt::format("{}/Bullet", row->EquipmentLocalIndex));
    }
    for (const auto* row : TableExtension::GetSpecialAbilityTableList())
        if (!row->SpecialAbilityProjectile.empty()) templates["Character/" + row->SpecialAbilityProjectile];
    for (const auto* row : TableExtension::GetDropItemTableList())
        templates["Character/" + row->PrefabName].insert({row->SkinName, row->AniNameIdle});
    // All heroes share this one template, so it must offer the skin of every row.
    for (const auto* row : TableExtension::GetHeroTableList())
        templates["Character/Hero"].insert(row->SkinName);
    return templates;
}

// A template often names its clips and skins only through another file, so the words of the files
// it names are added. This goes one step deep and no further.
Words WordsOf(const std::string& text) {
    Words words = QuotedWords(text);
    // The loop runs over a second, separate set. Looping over words while merging into it would
    // also visit the new words and follow files at deeper levels.
    for (const std::string& word : QuotedWords(text))
        if (const auto named = Engine::App().resources.ReadFile(word + ".xml"))
            words.merge(QuotedWords(*named));
    return words;
}

void CheckNamedTemplates(Report& report) {
    for (const auto& [path, words] : NamedTemplates()) {
        const auto text = Engine::App().resources.ReadFile(path + ".xml");
        report.Expect(text.has_value(), "{}.xml is missing, but a table uses this template", path);
        // Without the file every word would be missing too, so only the file is reported.
        if (!text) continue;
        Words found = WordsOf(*text);
        found.insert("Default");  // every figure has this skin
        for (const std::string& word : words)
            report.Expect(found.contains(word),
                          "{}.xml has no clip, skin or slot \"{}\", but a table uses it", path, word);
    }
}

// The object's full name must be in a template or in the code, or the code must compose it from its first
// part and a number or word.
void CheckSceneObjects(Report& report) {
    // Joins all templates and code into one text, so that each name needs just a simple search.
    // The folders are relative, so the program must run in the top folder of the sources.
    std::string all;
    for (const char* folder : {"resources/View", "resources/Widgets", "game"})
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (entry.path().extension() == ".cpp" || entry.path().extension() == ".xml")
                all += Engine::ReadFile(entry.path()).ValueOr("");
    for (const auto* row : TableExtension::GetTutorialTableList()) {
        const std::string& name = row->GuideTargetPrefabName;
        if (name == "none") continue;
        // The stem keeps its opening quote, so it matches only at the start of a quoted text. For
        // a name such as Slot_3, either "Slot_3" in full or a text that begins with "Slot_ is
        // enough. Without an underscore the stem is the whole name.
        const std::string stem = "\"" + name.substr(0, name.find('_'));
        report.Expect(*row, all.find("\"" + name + "\"") != all.npos || all.find(stem + "_") != all.npos,
                      "no template or code creates the scene object {} of GuideTargetPrefabName", name);
    }
}

void CheckDrawings(Report& report) {
    const std::string list = Engine::ReadFile("art/sprites/tables.tsv").ValueOr("");
    for (const std::string_view line : Engine::Split(list, '\n')) {
        // The picture is named after the first tab. In a line without a tab, find returns npos,
        // and adding 1 gives 0, so the whole line is the name. Empty lines give an empty name and
        // are skipped.
        const std::string drawing(line.substr(line.find('\t') + 1));
        if (!drawing.empty())
            report.Expect(fs::exists("art/drawings/" + drawing + ".svg"),
                          "art/drawings/{}.svg is missing, but a table uses this picture", drawing);
    }
}
}  // namespace

void CheckNames(Report& report) {
    CheckNamedTemplates(report);
    CheckSceneObjects(report);
    CheckDrawings(report);
}
}  // namespace Check
