/*
 * Fills the stat rows of a weapon and supplies a fallback text for an empty explanation. Names and
 * values go into rows that the caller owns; the note on what raises the attack comes from Lookups.
 */
#include "game/items/ItemTexts.h"
#include <algorithm>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using Helper::Lookups;
using MasterData::AbilityType;

void ShowAbilities(const MasterData::HeroEquipmentTable& weapon,
                   const ViewModel::EquipmentViewModel& equipment,
                   const std::vector<Engine::Ref<AbilityInfo>>& rows) {
    // This order, not the order in the table, decides the order on the screen, and which stats are
    // dropped when rows run out.
    constexpr AbilityType SHOWN[] = {AbilityType::WeaponAtkValue,     AbilityType::CoolDownTime,
                                     AbilityType::RangeValue,         AbilityType::CriRate,
                                     AbilityType::CriDamageRate,      AbilityType::HpStealRate,
                                     AbilityType::HpStealAmountValue, AbilityType::KnockBackValue};
    const auto growsWith = Lookups::GetWeaponAtkInfoForTmpSprite(weapon);
    const auto& types = weapon.AbilityTypes;
    for (const auto& row : rows) row->SetActive(false);
    auto row = rows.begin();
    for (const AbilityType type : SHOWN) {
        // A stat that the weapon lacks uses up no row. With two rows and a weapon with CriRate,
        // RangeValue and WeaponAtkValue, attack and range are shown and CriRate is left out.
        if (row == rows.end() || std::find(types.begin(), types.end(), type) == types.end()) continue;
        (*row)->SetAbilityName(type);
        (*row)->SetAbilityValue(equipment.GetTotalWeaponAbility(weapon, type));
        if (growsWith && type == AbilityType::WeaponAtkValue)
            (*row)->SetAbilityExplain("<color=#FFFFFFFF>( " + *growsWith + " )</color>", true);
        ++row;
    }
}

std::string SpecialAbilityOrNone(const std::string& explained) {
    return explained.empty() ? Helper::LocalizeHelper::FromGame("No_Special_Ability") : explained;
}
}  // namespace Brisel
