// Collects the special abilities that equipment uses. Equal ones share a row.
#pragma once
#include <map>
#include "game/tables/AllTables.h"

namespace Maker {
// A line of the sheet "special-abilities". A list has one value for all grades, or one for each.
struct AbilityLine {
    std::string Name;
    MasterData::EquipmentSpecialAbilityType Type = MasterData::EquipmentSpecialAbilityType::None;
    std::vector<float> Value, Chance;
    float Damage = 0;      // per second, before the hero's stats
    float DamageRate = 0;  // added percentage of the stat or of the hit
    float CoolDown = 0;
};
BOOST_DESCRIBE_STRUCT(AbilityLine, (), (Name, Type, Value, Chance, Damage, DamageRate, CoolDown))

class Specials {
public:
    Specials();

    // Converts a cell to the index of a special ability. The cell contains a name from the sheet ("Pierces"),
    // a stat and its value ("CriRate 3"), or nothing. damageFactor multiplies the column Damage.
    int IndexOf(const std::string& cell, int grade = 1, double damageFactor = 1);
    const std::vector<MasterData::SpecialAbilityTable>& Rows() const { return _rows; }

private:
    MasterData::SpecialAbilityTable MakeRow(const AbilityLine& line, int grade, double damageFactor) const;
    int Add(const MasterData::SpecialAbilityTable& row);

    std::map<std::string, AbilityLine> _lines;  // by name
    std::vector<MasterData::SpecialAbilityTable> _rows;
    std::map<std::string, int> _known;  // by the text of the row
};
}  // namespace Maker
