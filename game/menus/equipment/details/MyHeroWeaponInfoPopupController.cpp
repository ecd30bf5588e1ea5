#include "game/menus/equipment/details/MyHeroWeaponInfoPopupController.h"
#include <algorithm>
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/items/AbilityInfo.h"
#include "game/items/Lookups.h"
#include "game/items/ThingWords.h"
#include "game/menus/equipment/MenuEquippedManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::Lookups;
using MasterData::AbilityType;
ENGINE_COMPONENT(MyHeroWeaponInfoPopupController)

void MyHeroWeaponInfoPopupController::SetInfo() {
    MyHeroEquipmentInfoPopupController::SetInfo();
    textFeatureInfo->SetText(FeatureNames(*_heroEquipmentTable));
    SetSpecialInfo();
    SetAbilityInfo();
}

void MyHeroWeaponInfoPopupController::SetSpecialInfo() {
    const std::string text = Lookups::GetSpecialAbilityExplain(*_heroEquipmentTable, *_equipmentViewModel);
    textSpecialAbilityInfo->SetText(text.empty() ? Helper::LocalizeHelper::FromGame("No_Special_Ability")
                                                 : text);
}

void MyHeroWeaponInfoPopupController::SetAbilityInfo() {
    constexpr AbilityType SHOWN[] = {AbilityType::WeaponAtkValue,     AbilityType::CoolDownTime,
                                     AbilityType::RangeValue,         AbilityType::CriRate,
                                     AbilityType::CriDamageRate,      AbilityType::HpStealRate,
                                     AbilityType::HpStealAmountValue, AbilityType::KnockBackValue};
    const auto& row = *_heroEquipmentTable;
    const auto growsWith = Lookups::GetWeaponAtkInfoForTmpSprite(row);
    for (const auto& info : abilityInfos) info->SetActive(false);
    auto info = abilityInfos.begin();
    for (const AbilityType type : SHOWN) {
        const auto& types = row.AbilityTypes;
        if (info == abilityInfos.end() || std::find(types.begin(), types.end(), type) == types.end())
            continue;
        (*info)->SetAbilityName(type, false);
        (*info)->SetAbilityValue(_equipmentViewModel->GetTotalWeaponAbility(row, type));
        if (growsWith && type == AbilityType::WeaponAtkValue)
            (*info)->SetAbilityExplain("<color=#FFFFFFFF>( " + *growsWith + " )</color>", true);
        ++info;
    }
}

void MyHeroWeaponInfoPopupController::OnEquip() {
    _inGameManager->heroManager->heroController->weaponManager->SetChangeHeroWeapon();
}
}  // namespace Brisel
