/*
 * Fills one entry of the weapon choice and reports taps on it. Init finds the weapon by the
 * entry's position, sets pictures and texts from its table row, and has ShowAbilities spread the
 * stats over the prepared lines. A tap only tells the popup the position; the popup then calls
 * SetActiveSelectMark on all entries, which keeps a single one marked.
 */
#include "game/lobby/SelectDefaultWeapon.h"
#include <algorithm>
#include "engine/animation/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/AbilityInfo.h"
#include "game/items/EquipmentTypeBgIconInfo.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/lobby/SelectDefaultEquipmentPopupController.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::Lookups;
using MasterData::AbilityType;
using MasterData::HeroEquipmentTable;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(SelectDefaultWeapon)

void SelectDefaultWeapon::Init(SelectDefaultEquipmentPopupController& popup, int index) {
    popupController = &popup;
    _index = index;
    // Sets the unmarked state at once, without starting a tween.
    SetActiveSelectMark(false, false);
    const int weapon = Helper::RunState::DefaultWeaponEquipmentIndex.at(static_cast<std::size_t>(index));
    // Dereferenced directly, so each default weapon must have a row in the equipment table.
    const HeroEquipmentTable& row = *TableExtension::GetHeroEquipmentTable(weapon);
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(row.Grade);
    equipmentTypeBgIconInfo->SetIcon(row.EquipmentType);
    imageEquipmentIconBg->sprite = Lookups::GetEquipmentIconGradeBgSprite(row.Grade);
    imageEquipmentIcon->sprite = Lookups::GetEquipmentSprite(row.EquipmentType, row.IconName);
    textName->SetText(Lookups::GetEquipmentGradeAndName(
        row.Grade, Helper::LocalizeHelper::FromEquipment(row.KeyEquipmentName)));
    textFeatureInfo->SetText(FeatureNames(row));
    ShowAbilities(row);
}

// Shows selected stats, the stats that increase its damage, and its special ability.
void SelectDefaultWeapon::ShowAbilities(const HeroEquipmentTable& row) {
    constexpr AbilityType SHOWN[] = {AbilityType::WeaponAtkValue, AbilityType::WeaponNearDamageRate,
                                     AbilityType::CoolDownTime,   AbilityType::RangeValue,
                                     AbilityType::CriDamageRate,  AbilityType::KnockBackValue};
    // Hiding all lines first keeps those that this weapon does not fill out of sight.
    for (const auto& info : abilityInfos) info->SetActive(false);
    std::size_t next = 0;
    const auto damageStats = Lookups::GetWeaponAtkInfoForTmpSprite(row);
    // The order of SHOWN decides the order on screen, not the order in the row.
    for (const AbilityType type : SHOWN) {
        const auto found = std::find(row.AbilityTypes.begin(), row.AbilityTypes.end(), type);
        if (found == row.AbilityTypes.end()) continue;
        // The rate's own value is not printed; its presence only decides whether the combined text
        // appears. Without such text no line is used.
        if (type == AbilityType::WeaponNearDamageRate) {  // one line for all damage rates
            if (damageStats)
                abilityInfos.at(next++)->SetAbilityExplain("<color=#FFFFFFFF>( " + *damageStats +
                                                           " )</color>");
            continue;
        }
        AbilityInfo& info = *abilityInfos.at(next++);
        info.SetAbilityName(type);
        // Types and values are parallel lists: a type found at position 2 takes the value at
        // position 2.
        info.SetAbilityValue(
            row.AbilityValues.at(static_cast<std::size_t>(found - row.AbilityTypes.begin())));
    }
    for (const int abilityIndex : row.SpecialAbilityIndexList) {
        const auto* ability = TableExtension::GetSpecialAbilityTable(abilityIndex);
        // An unknown index or the type None takes up no line.
        if (ability && ability->SpecialAbilityType != MasterData::EquipmentSpecialAbilityType::None)
            abilityInfos.at(next++)->SetAbilityExplain(
                Lookups::GetSpecialAbilityExplain(*ability, *_equipmentViewModel));
    }
}

void SelectDefaultWeapon::SetActiveSelectMark(bool active, bool isAni) {
    constexpr float FORWARD = 1, BACK = 0.9f, SECONDS = 0.2f;
    selectMarkObj->SetActive(active);
    // The scale changes only when animated, so entries keep their initial size until the first
    // selection. Then the chosen one goes to 1 and the others to 0.9 within 0.2 seconds.
    if (isAni) Tween(Owner()).Scale(active ? FORWARD : BACK, SECONDS).Ease(Engine::Ease::Linear);
}

void SelectDefaultWeapon::OnClick_Select() { popupController->SetSelectWeaponListIndex(_index); }
}  // namespace Brisel
