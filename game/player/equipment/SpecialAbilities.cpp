/*
 * Manages the abilities that are active for a while, which live in the shared HeroFlags, and holds
 * small conversions for stats and damage. An ability counts from Add until Remove or Clear, and
 * the damage and cool-down formulas read it in between.
 */
#include "game/player/equipment/SpecialAbilities.h"
#include <string_view>
#include "game/run/HeroFlags.h"
#include "game/tables/Constants.h"

namespace Brisel::Helper {
using MasterData::AbilityRefType;
using MasterData::EquipmentSpecialAbilityType;
namespace Constants = MasterData::Constants;

// The kind of a stat is part of its name.
AbilityRefType SpecialAbilities::GetAbilityRefType(MasterData::AbilityType type) {
    // "Value" is tested first and so wins over "Rate". AtkValue is Int, AtkSpeedRate is Percent,
    // and CoolDownTime, having neither, is Time. Renaming a stat can thus change how its total is
    // applied.
    const std::string_view name = boost::describe::enum_to_string(type, "");
    if (name.find("Value") != name.npos) return AbilityRefType::Int;
    return name.find("Rate") != name.npos ? AbilityRefType::Percent : AbilityRefType::Time;
}

std::optional<float> SpecialAbilities::IsActiveEquipmentSpecialAbilityType(EquipmentSpecialAbilityType type) {
    // An empty result means not active, which differs from active with a value of 0.
    const float* value = HeroFlags::Get().activeEquipmentSpecialAbilityTypeList.Find(type);
    return value ? std::optional(*value) : std::nullopt;
}

void SpecialAbilities::AddActiveEquipmentSpecialAbilityType(EquipmentSpecialAbilityType type, float value) {
    auto& active = HeroFlags::Get().activeEquipmentSpecialAbilityTypeList;
    // The first value stays: adding 30 while 20 is active leaves 20. To change it, remove the
    // ability first.
    if (!active.Contains(type)) active.Set(type, value);
}

void SpecialAbilities::RemoveActiveEquipmentSpecialAbilityType(EquipmentSpecialAbilityType type) {
    HeroFlags::Get().activeEquipmentSpecialAbilityTypeList.Remove(type);
}

void SpecialAbilities::ClearActiveEquipmentSpecialAbilityTypeList() {
    // Clearing also sets the fever time back to its table value.
    HeroFlags::Get().FEVER_TIME = Constants::FEVER_TIME;
    HeroFlags::Get().activeEquipmentSpecialAbilityTypeList.Clear();
}

float SpecialAbilities::CheckFeverDamage(float originDamage) {
    if (!HeroFlags::Get().isHeroFever) return originDamage;
    // The rate is a bonus on top: at 50, a damage of 40 would become 60.
    return originDamage * Constants::FEVER_ATK_UP_RATE * 0.01f + originDamage;
}

float SpecialAbilities::GetRangeValueFromData(float rangeValue) {
    return rangeValue * Constants::REAL_UNIT_FOR_ABILITY_RANGE_VALUE;
}

float SpecialAbilities::GetKnockBackValueFromData(float rangeValue) {
    return rangeValue * Constants::REAL_UNIT_FOR_ABILITY_KNOCK_BACK_VALUE;
}
}  // namespace Brisel::Helper
