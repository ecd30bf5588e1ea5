// The equipment and growth of a simulated player, with the same totals as in the game. Effects that depend on
// the battle are left out.
#pragma once
#include <map>
#include "game/tables/AllTables.h"
#include "tools/masterdata-maker/WeaponLine.h"

namespace Balance {
using namespace MasterData;

class Build {
public:
    std::vector<const HeroEquipmentTable*> equipped;  // by slot, the hero weapon first; null: empty
    std::vector<const HeroEquipmentTable*> weapons;   // bought in the workshop
    std::vector<const StageRelicTable*> relics;
    std::map<AbilityType, int> growth;  // levels

    float Total(AbilityType type) const;
    int GrowthOf(AbilityType type) const;
    std::vector<const HeroEquipmentTable*> AllWeapons() const;

private:
    float FamilyBonus(AbilityType type) const;
};

// The values of a weapon with this build.
struct Strike {
    float damage;   // to each monster in reach, including average criticals
    float pause;    // seconds between two strikes
    float targets;  // monsters of a dense crowd in reach
    float hold;     // average seconds for which a hit monster is delayed
    float healing;  // average healing of the hero

    float OnOne() const { return damage / pause; }
    float OnCrowd() const { return damage * targets / pause; }
};
Strike StrikeOf(const Build& build, const HeroEquipmentTable& weapon);
const Maker::WeaponLine& LineOf(const HeroEquipmentTable& weapon);
}  // namespace Balance
