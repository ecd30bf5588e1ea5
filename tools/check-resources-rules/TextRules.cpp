/*
 * Compares the texts of all languages with the tables, with English and with the notes for
 * translators. Each file is first read into a map from term to text, which also reports malformed
 * lines. English is the reference: it must contain the terms that the tables need, and the other
 * languages must have the same terms and placeholders. The notes supply the maximum width of a
 * text.
 */
#include <map>
#include <regex>
#include <set>
#include "engine/base/Files.h"
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
const char* const LANGUAGES[] = {"de", "en", "es", "id", "ja", "ko", "pt", "vi", "zh-Hans", "zh-Hant"};
using Texts = std::map<std::string, std::string>;

// The placeholders of a text, such as "01" for one with {0} and {1}.
std::string PlaceholdersOf(const std::string& text) {
    // The set sorts the values and drops repetitions, so a translation may change their order:
    // "{1} of {0}" and "{0}: {1}" both give "01".
    std::set<char> values;
    // Finds placeholders with one character between the braces; longer forms are not collected.
    for (std::size_t at = 0; (at = text.find('{', at)) != text.npos; ++at)
        if (at + 2 < text.size() && text[at + 2] == '}') values.insert(text[at + 1]);
    return {values.begin(), values.end()};
}

// Expects the content of a file, not its path; the name is for messages. Empty content counts as a
// missing file, because the callers replace a failed read with "".
Texts Read(Report& report, const std::string& name, const std::string& file) {
    Texts texts;
    report.Expect(!file.empty(), "{}.tsv is missing", name);
    for (const std::string_view line : Engine::Split(file, '\n')) {
        if (line.empty() || line[0] == '#') continue;
        const auto cells = Engine::Split(line, '\t');
        const std::string term(cells[0]);
        // A malformed line is reported but still stored with its last cell, so its term is not
        // reported as missing later.
        report.Expect(cells.size() == 2 && !cells.back().empty(),
                      "{}.tsv, {}: the line must be a term, a tab and a text", name, term);
        // The first text of a repeated term stays, since try_emplace does not overwrite it.
        report.Expect(texts.try_emplace(term, cells.back()).second, "{}.tsv, {}: duplicate term", name, term);
    }
    return texts;
}

Texts ReadLanguage(Report& report, const std::string& language) {
    return Read(report, language,
                Engine::App().resources.ReadFile("Texts/" + language + ".tsv").value_or(""));
}

// The width in Latin letters, as translators count it: placeholders have none, East Asian characters count as
// two.
int WidthOf(const std::string& text) {
    // Removes tags, placeholders and the two characters of a written \n, which do not appear as
    // letters on the screen.
    static const std::regex unseen(R"(<[^>]*>|\{.\}|\\n)");
    int width = 0;
    for (const unsigned char byte : std::regex_replace(text, unseen, ""))
        width += byte >= 0xE3 ? 2 : byte < 0x80 || byte >= 0xC0;  // counts the first byte of each character
    return width;
}

// The maximum width, which a note may state at its end, such as "Max 24.".
int MaxWidthOf(const std::string& note) {
    // Takes the last "Max " of the note, and stoi stops at the full stop, so "Max 24." gives 24. A
    // number must follow the word, or stoi throws. Notes without it allow any width.
    const auto at = note.rfind("Max ");
    return at == note.npos ? INT_MAX : std::stoi(note.substr(at + 4));
}

// The number of values that the game fills into the explanation of a special ability.
std::size_t ValuesOfExplanation(int type) {
    switch (EquipmentSpecialAbilityType(type)) {
        using enum EquipmentSpecialAbilityType;
        case Explosion:
        case PoisoningPool:
        case AddBulletThree:
        case ReviveAndStartHpMax:
        case SpeedRatePerAddDamageRate:
            return 0;
        case Burn:
        case Bleeding:
        case Poisoning:
            return 3;
        case ProjectileFar:
        case ProjectileElement:
        case DodgeThenAddDamageRate:
        case CriThenAddAtkSpeedRate:
            return 2;
        // Abilities without a case take one value. A new ability with another number needs its own
        // case.
        default:
            return 1;
    }
}

std::set<std::string> NamedTerms() {
    // These two terms do not fit the numbered patterns below.
    std::set<std::string> terms = {"Game/EQUIPMENT_GRADE_X_TIER",
                                   "EquipmentExplain/WEAPON_SPECIAL_ABILITY_EXPLAIN_0_1"};
    // Adds the terms for first to last, both included.
    const auto count = [&](const char* term, int first, int last) {
        for (int i = first; i <= last; ++i) terms.insert(fmt::format(fmt::runtime(term), i));
    };
    // The ranges end at named enum members, so members added after them need a new end here.
    count("Attribute/KEY_ABILITY_{}", 0, int(AbilityType::GetRangeRate));
    count("Attribute/KEY_FEATURE_{}", 0, int(EquipmentFeatureType::Medical));
    count("Game/EQUIPMENT_GRADE_{}", 1, Constants::MAX_EQUIPMENT_GRADE);
    count("EquipmentExplain/WEAPON_SPECIAL_ABILITY_EXPLAIN_{}", 0,
          int(EquipmentSpecialAbilityType::SpeedRatePerAddDamageRate));
    for (const auto& row : HeroEquipmentTable::Manager()) terms.insert("Equipment/" + row.KeyEquipmentName);
    for (const auto& row : StageRelicTable::Manager()) terms.insert("Equipment/" + row.KeyEquipmentName);
    for (const auto& row : Shop::Manager()) {
        terms.insert("Shop/" + row.NameKey);
        // A box needs a second text for its rates.
        if (row.ShopItemType == ItemType::Box) terms.insert("Shop/" + row.NameKey + "_RATE");
    }
    for (const auto& row : TutorialTable::Manager())
        if (row.TutorialType == TutorialType::Dialog) terms.insert("Tutorial/" + row.KeyDialog);
    return terms;
}
}  // namespace

void CheckTexts(Report& report) {
    const Texts english = ReadLanguage(report, "en");
    for (const std::string& term : NamedTerms())
        report.Expect(english.contains(term), "en.tsv: no text for {}, which the game uses", term);
    for (int type = 0; type <= int(EquipmentSpecialAbilityType::SpeedRatePerAddDamageRate); ++type) {
        const auto text =
            english.find(fmt::format("EquipmentExplain/WEAPON_SPECIAL_ABILITY_EXPLAIN_{}", type));
        // The loop above has already reported a missing explanation.
        if (text == english.end()) continue;
        const std::string values = PlaceholdersOf(text->second);
        // The values are sorted, so the last is the highest. With three values, {2} passes because
        // 2 < 3, and {3} is reported. Testing English is enough, as the others must have the same
        // placeholders. The message arguments are evaluated even if the rule holds, hence the
        // second test for empty values.
        report.Expect(values.empty() || std::size_t(values.back() - '0') < ValuesOfExplanation(type),
                      "en.tsv, {}: uses {{{}}}, but the game fills in only {} values", text->first,
                      values.empty() ? '0' : values.back(), ValuesOfExplanation(type));
    }
    Texts notes = Read(report, "text-notes", Engine::ReadFile("docs/text-notes.tsv").ValueOr(""));
    for (const auto& [term, text] : english)
        report.Expect(notes.contains(term), "text-notes.tsv: no note for translators about {}", term);
    for (const std::string language : LANGUAGES) {
        const Texts texts = ReadLanguage(report, language);
        for (const auto& [term, text] : texts) {
            report.Expect(english.contains(term), "{}.tsv, {}: en.tsv does not have this term", language,
                          term);
            // A term without a note gets an empty one here, which sets no limit; this is why notes
            // is not const.
            const int width = WidthOf(text), maxWidth = MaxWidthOf(notes[term]);
            report.Expect(width <= maxWidth, "{}.tsv, {}: {} characters wide, but text-notes.tsv allows {}",
                          language, term, width, maxWidth);
        }
        // The opposite direction of the loop above: that one finds surplus terms, this one missing
        // terms.
        for (const auto& [term, text] : english) {
            const auto other = texts.find(term);
            report.Expect(other != texts.end(), "{}.tsv: no text for {}", language, term);
            if (other == texts.end()) continue;
            report.Expect(PlaceholdersOf(other->second) == PlaceholdersOf(text),
                          "{}.tsv, {}: the placeholders differ from those in en.tsv", language, term);
        }
    }
}
}  // namespace Check
