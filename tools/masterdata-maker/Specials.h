// Collects the special abilities that equipment uses. Equal ones share a row.
#pragma once
#include <map>
#include "game/tables/AllTables.h"

namespace Maker {
// A line of the sheet "tricks". A list has one value for all grades, or one for each.
struct Trick {
    std::string Name;
    MasterData::EquipmentSpecialAbilityType Type = MasterData::EquipmentSpecialAbilityType::None;
    std::vector<float> Value, Chance;
    float Damage = 0;      // per second, before the hero's stats
    float DamageRate = 0;  // added percentage of the stat or of the hit
    float CoolDown = 0;
};
BOOST_DESCRIBE_STRUCT(Trick, (), (Name, Type, Value, Chance, Damage, DamageRate, CoolDown))

class Specials {
public:
    Specials();

    // Converts a cell to the index of a special ability. The cell contains the name of a trick ("Pierces"), a
    // stat and its value ("CriRate 3"), or nothing. damageFactor multiplies the tricks' own damage.
    int IndexOf(const std::string& cell, int grade = 1, double damageFactor = 1);
    const std::vector<MasterData::SpecialAbilityTable>& Rows() const { return _rows; }

private:
    MasterData::SpecialAbilityTable MakeTrick(const Trick& trick, int grade, double damageFactor) const;
    int Add(const MasterData::SpecialAbilityTable& row);

    std::map<std::string, Trick> _tricks;
    std::vector<MasterData::SpecialAbilityTable> _rows;
    std::map<std::string, int> _known;  // by the text of the row
};
}  // namespace Maker
