// One line on the card of an offered weapon. Its type says which kind of line.
#pragma once
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
struct WeaponAbilityData {
    MasterData::AbilityType abilityType = MasterData::AbilityType::None;
    float abilityValue = 0;
    std::string atkExplain;  // with which of the hero's stats the damage grows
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
