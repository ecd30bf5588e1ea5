// One line on the card of an offered weapon. The derived type selects the cell.
#pragma once
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
struct WeaponAbilityData {
    MasterData::AbilityType abilityType = MasterData::AbilityType::None;
    float abilityValue = 0;
    std::string atkExplain;  // the hero's stats that increase the damage
};

struct WeaponAbilityCellData {
    virtual ~WeaponAbilityCellData() = default;
    WeaponAbilityData Data;
    std::string specialExplain;
};
struct WeaponAtkAbilityCellData : WeaponAbilityCellData {};
struct WeaponNormalAbilityCellData : WeaponAbilityCellData {};
struct WeaponSpecialAbilityCellData : WeaponAbilityCellData {};
}  // namespace Brisel
