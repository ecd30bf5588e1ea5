#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A trick of a piece of equipment: something that happens when it hits, or a stat that it brings along.
struct SpecialAbilityTable : BaseTable<SpecialAbilityTable> {
    int Index = 0;
    int SpecialAbilityIndex = 0;  // what equipment names; never 0
    EquipmentSpecialAbilityType SpecialAbilityType = EquipmentSpecialAbilityType::None;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    bool IsIncludeTotalAbility = false;  // SpecialAbilityValue counts in the total of AbilityType
    float SpecialAbilityDefaultDamageValue = 0;
    float SpecialAbilityConditionRate = 0;  // percent chance per hit
    float SpecialAbilityConditionCri = 0;   // percent chance of a first try, on a critical hit
    float SpecialAbilityValue = 0;          // a stat, a rate, a count or seconds, by type
    float SpecialAbilityRangeRate = 0;
    float SpecialAbilityDamageRate = 0;  // percent of the damage that the effect deals
    std::string SpecialAbilityProjectile;
    float CoolDownTime = 0;  // seconds
};
BOOST_DESCRIBE_STRUCT(SpecialAbilityTable, (),
                      (Index, SpecialAbilityIndex, SpecialAbilityType, AbilityType, IsIncludeTotalAbility,
                       SpecialAbilityDefaultDamageValue, SpecialAbilityConditionRate,
                       SpecialAbilityConditionCri, SpecialAbilityValue, SpecialAbilityRangeRate,
                       SpecialAbilityDamageRate, SpecialAbilityProjectile, CoolDownTime))
}  // namespace MasterData
