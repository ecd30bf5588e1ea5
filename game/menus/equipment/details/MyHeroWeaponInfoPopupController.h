// Details of a weapon, including its special ability. Equipping it changes the running battle at once.
#pragma once
#include "game/menus/equipment/details/MyHeroEquipmentInfoPopupController.h"

namespace Brisel {
class AbilityInfo;
class InGameManager;

class MyHeroWeaponInfoPopupController : public MyHeroEquipmentInfoPopupController {
protected:
    void SetInfo() override;
    void OnEquip() override;

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::Text> textFeatureInfo, textSpecialAbilityInfo;
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;

    BOOST_DESCRIBE_CLASS(MyHeroWeaponInfoPopupController, (MyHeroEquipmentInfoPopupController), (), (),
                         (textFeatureInfo, textSpecialAbilityInfo, abilityInfos))
};
}  // namespace Brisel
