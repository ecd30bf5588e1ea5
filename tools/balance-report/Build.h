// What a simulated player has, and what it is worth in a fight. The sums are those of the game, without what
// only happens in battle.
#pragma once
#include <map>
#include "game/tables/AllTables.h"
#include "tools/masterdata-maker/WeaponLine.h"

namespace Balance {
using namespace MasterData;

class Build {
public:
    std::vector<const HeroEquipmentTable*>
        worn;  // by slot, the hero weapon first; null where nothing is worn
    std::vector<const HeroEquipmentTable*> weapons;  // bought on the way
    std::vector<const StageRelicTable*> relics;
    std::map<AbilityType, int> growth;  // levels

    float Total(AbilityType type) const;
    int GrowthOf(AbilityType type) const;
    std::vector<const HeroEquipmentTable*> AllWeapons() const;

private:
    float FamilyBonus(AbilityType type) const;
};

// A weapon in the hands of somebody with this build.
struct Strike {
    float damage;   // to each monster that it reaches, criticals evened out
    float pause;    // seconds from one strike to the next
    float targets;  // monsters of a dense crowd that it reaches
    float hold;     // seconds for which a struck monster cannot do anything, on average
    float healing;  // life for the hero, on average

    float OnOne() const { return damage / pause; }
    float OnCrowd() const { return damage * targets / pause; }
};
Strike StrikeOf(const Build& build, const HeroEquipmentTable& weapon);
const Maker::WeaponLine& LineOf(const HeroEquipmentTable& weapon);
}  // namespace Balance
