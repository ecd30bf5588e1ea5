// The special abilities of the hero's equipment that are active now, the fever, and the conversion of lengths
// in the tables to those on the field.
#pragma once
#include <optional>
#include "game/tables/Enums.h"

namespace Brisel::Helper {
struct SpecialAbilities {
    static MasterData::AbilityRefType GetAbilityRefType(MasterData::AbilityType type);
    // Returns the value of the ability; nullopt if it is not active.
    static std::optional<float> IsActiveEquipmentSpecialAbilityType(
        MasterData::EquipmentSpecialAbilityType type);
    // Keeps the old value if the ability is already active.
    static void AddActiveEquipmentSpecialAbilityType(MasterData::EquipmentSpecialAbilityType type,
                                                     float value);
    static void RemoveActiveEquipmentSpecialAbilityType(MasterData::EquipmentSpecialAbilityType type);
    static void ClearActiveEquipmentSpecialAbilityTypeList();  // call when a fight starts
    static float CheckFeverDamage(float originDamage);
    static float GetRangeValueFromData(float rangeValue);
    static float GetKnockBackValueFromData(float rangeValue);
};
}  // namespace Brisel::Helper
