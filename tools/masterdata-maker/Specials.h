// The special abilities that equipment asks for. Equal ones share a row.
#pragma once
#include <map>
#include "game/tables/AllTables.h"

namespace Maker {
// A line of the sheet "tricks". A list has one entry, or one for each grade.
struct Trick {
    std::string Name;
    MasterData::EquipmentSpecialAbilityType Type = MasterData::EquipmentSpecialAbilityType::None;
    std::vector<float> Value, Chance;
    float Damage = 0;      // each second, before the hero's stats
    float DamageRate = 0;  // percent of the stat, or of the hit, that comes on top
    float CoolDown = 0;
};
BOOST_DESCRIBE_STRUCT(Trick, (), (Name, Type, Value, Chance, Damage, DamageRate, CoolDown))

class Specials {
public:
    Specials();

    // What a sheet says in one cell, as the index of a special ability: the name of a trick ("Pierces"), a
    // stat and its number ("CriRate 3"), or nothing. damageFactor strengthens tricks that do damage of their
    // own.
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
