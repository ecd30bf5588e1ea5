/*
 * Turns the ability cells of items into rows of the special ability table and returns the index of
 * each row. IndexOf picks the row without effect, a plain stat row, or a named line of the sheet
 * that MakeRow evaluates for the grade. All three end in Add, which reuses an equal row or numbers
 * a new one. Rows() is therefore complete only after the last call of IndexOf.
 */
#include "tools/masterdata-maker/Specials.h"
#include "tools/masterdata-maker/Curves.h"
#include "tools/masterdata-maker/Sheet.h"
#include "tools/masterdata-maker/TableText.h"

namespace Maker {
using namespace MasterData;
using Special = EquipmentSpecialAbilityType;

namespace {
// Special abilities that only raise a stat, and display it in an item's list of abilities. For a cell such as
// "SpeedRate 3", the first one of the stat is used.
const std::pair<Special, AbilityType> STATS[] = {
    {Special::AddMaxHp, AbilityType::MaxHpValue},
    {Special::AddHarvesting, AbilityType::HarvestingValue},
    {Special::GradeNearDamageValue, AbilityType::NearDamageValue},
    {Special::GradeFarDamageValue, AbilityType::FarDamageValue},
    {Special::GradeElementalDamageValue, AbilityType::ElementalDamageValue},
    {Special::GradeDamageRate, AbilityType::DamageRate},
    {Special::GradeCriRate, AbilityType::CriRate},
    {Special::GradeCriDamageRate, AbilityType::CriDamageRate},
    {Special::GradeCoolDownTime, AbilityType::AtkSpeedRate},
    {Special::GradeExplosionDamageRate, AbilityType::ExplosionDamageRate},
    {Special::GradeExplosionRangeValue, AbilityType::ExplosionRangeValue},
    {Special::GradeSpeedRate, AbilityType::SpeedRate},
    {Special::AddSpeedRate, AbilityType::SpeedRate},
    {Special::GradeDefenceValue, AbilityType::DefenceValue},
    {Special::AddDefence, AbilityType::DefenceValue},
    {Special::GradeDodgeRate, AbilityType::DodgeRate},
};

SpecialAbilityTable StatRow(Special type, AbilityType stat, float value) {
    SpecialAbilityTable row;
    row.SpecialAbilityType = type;
    row.AbilityType = stat;
    row.IsIncludeTotalAbility = true;
    row.SpecialAbilityValue = value;
    return row;
}

// Grades count from 1, and grades past the end of the list use its last value: {5, 8} gives 5 for
// grade 1 and 8 for grades 2 and above. A single value thus serves all grades. A grade of 0 would
// index outside the list.
float At(const std::vector<float>& list, int grade) {
    if (list.empty()) return 0;
    return list[std::min(list.size(), std::size_t(grade)) - 1];
}
}  // namespace

Specials::Specials() {
    for (const AbilityLine& line : ReadSheet<AbilityLine>("special-abilities")) _lines[line.Name] = line;
    // Gets index 1, because no other row exists yet; empty cells then lead back to it.
    Add({});  // the row without effect
}

int Specials::IndexOf(const std::string& cell, int grade, double damageFactor) {
    if (cell.empty()) return Add({});
    const auto words = Engine::Split(cell, ' ');
    // Two words are always read as a stat and its value, so an ability's name in the sheet must
    // not consist of exactly two words. Grade and damageFactor have no effect on such a cell.
    if (words.size() == 2) {
        const auto stat = CellParser::ParsingEnum<AbilityType>(words[0]);
        for (const auto& [type, raised] : STATS)
            if (raised == stat) return Add(StatRow(type, stat, CellParser::Parsing<float>(words[1])));
        throw std::invalid_argument("gear.tsv: no special ability increases the stat of \"" + cell + "\"");
    }
    const auto line = _lines.find(cell);
    if (line == _lines.end())
        throw std::invalid_argument("special-abilities.tsv has no \"" + cell + "\", which an item uses");
    return Add(MakeRow(line->second, grade, damageFactor));
}

SpecialAbilityTable Specials::MakeRow(const AbilityLine& line, int grade, double damageFactor) const {
    const float value = At(line.Value, grade);
    // A type from STATS keeps only its value; the line's chance, damage and cooldown are not
    // copied.
    for (const auto& [type, stat] : STATS)
        if (type == line.Type) return StatRow(type, stat, value);
    SpecialAbilityTable row;
    row.SpecialAbilityType = line.Type;
    row.SpecialAbilityValue = value;
    row.SpecialAbilityConditionRate = At(line.Chance, grade);
    // Only this flat damage grows with the factor, not the rate below. Damage 2.5 with factor 1.5
    // gives 3.75, rounded to 3.8.
    row.SpecialAbilityDefaultDamageValue = Round(line.Damage * damageFactor, 1);
    row.SpecialAbilityDamageRate = line.DamageRate;
    row.CoolDownTime = line.CoolDown;
    if (line.Type == Special::ProjectileFar) row.SpecialAbilityProjectile = "SpecialEffectProjectile1002";
    if (line.Type == Special::ProjectileElement) row.SpecialAbilityProjectile = "SpecialEffectProjectile1036";
    return row;
}

int Specials::Add(const SpecialAbilityTable& row) {
    // The key is made before the row has its number, so equal rows give equal text. The number is
    // the position plus 1, and for a known text try_emplace keeps the earlier one.
    const auto [known, isNew] = _known.try_emplace(TextOf(std::vector{row}), int(_rows.size()) + 1);
    if (isNew) {
        _rows.push_back(row);
        _rows.back().SpecialAbilityIndex = known->second;
    }
    return known->second;
}
}  // namespace Maker
