// Special abilities of the hero's equipment that are at
// work right now, fever, and the table's units of length.
#pragma once
#include <optional>
#include "game/tables/Enums.h"

namespace Brisel::Helper {
struct SpecialEffects {
    static MasterData::AbilityRefType GetAbilityRefType(MasterData::AbilityType type);
    static std::optional<float> IsActiveEquipmentSpecialAbilityType(
        MasterData::EquipmentSpecialAbilityType type);
    // One that is at work already keeps its value.
    static void AddActiveEquipmentSpecialAbilityType(MasterData::EquipmentSpecialAbilityType type,
                                                     float value);
    static void RemoveActiveEquipmentSpecialAbilityType(MasterData::EquipmentSpecialAbilityType type);
    static void ClearActiveEquipmentSpecialAbilityTypeList();  // a run starts
    static float CheckFeverDamage(float originDamage);
    static float GetRangeValueFromData(float rangeValue);
    static float GetKnockBackValueFromData(float rangeValue);
};
}  // namespace Brisel::Helper
