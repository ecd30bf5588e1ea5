/*
 * Extends the equipment popup with the weapon's features, special ability and ability list. The
 * base class drives it: OnPush calls SetInfo as a virtual method, and OnClick_Equip calls OnEquip
 * once the view model has been told of the new weapon.
 */
#include "game/menus/equipment/details/MyHeroWeaponInfoPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/menus/equipment/MenuEquippedManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(MyHeroWeaponInfoPopupController)

void MyHeroWeaponInfoPopupController::SetInfo() {
    // The base fills the shared texts and icons; without this call they would keep their previous
    // content.
    MyHeroEquipmentInfoPopupController::SetInfo();
    textFeatureInfo->SetText(FeatureNames(*_heroEquipmentTable));
    textSpecialAbilityInfo->SetText(
        SpecialAbilityOrNone(Lookups::GetSpecialAbilityExplain(*_heroEquipmentTable, *_equipmentViewModel)));
    ShowAbilities(*_heroEquipmentTable, *_equipmentViewModel, abilityInfos);
}

void MyHeroWeaponInfoPopupController::OnEquip() {
    _inGameManager->heroManager->heroController->weaponManager->SetChangeHeroWeapon();
}
}  // namespace Brisel
