#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A special ability of an item: an effect when it hits, or a bonus to a stat.
struct SpecialAbilityTable : BaseTable<SpecialAbilityTable> {
    int Index = 0;
    int SpecialAbilityIndex = 0;  // referenced by equipment; never 0
    EquipmentSpecialAbilityType SpecialAbilityType = EquipmentSpecialAbilityType::None;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    bool IsIncludeTotalAbility = false;  // SpecialAbilityValue is added to the total of AbilityType
    float SpecialAbilityDefaultDamageValue = 0;
    float SpecialAbilityConditionRate = 0;  // percent chance per hit
    float SpecialAbilityConditionCri = 0;   // percent; an additional chance on a critical hit
    float SpecialAbilityValue = 0;          // points, percent, a number or seconds; depends on the type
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
