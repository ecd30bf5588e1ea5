// One of the first weapons to select from. The selected one is enlarged.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class AbilityInfo;
class EquipmentTypeBgIconInfo;
class SelectDefaultEquipmentPopupController;

class SelectDefaultWeapon : public Engine::Component {
public:
    // Must run before OnClick_Select, which uses the popup without a check. The index is the
    // position both among the entries and in the table of default weapons.
    void Init(SelectDefaultEquipmentPopupController& popup, int index);
    // With isAni false only the mark changes and the scale stays as it is.
    void SetActiveSelectMark(bool active, bool isAni);
    void OnClick_Select();

private:
    void ShowAbilities(const MasterData::HeroEquipmentTable& row);

    // Needed for the explanation of special abilities; the other stats come from the table row
    // alone.
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::Image> imageBoardBg, imageEquipmentIconBg, imageEquipmentIcon;
    Engine::Ref<EquipmentTypeBgIconInfo> equipmentTypeBgIconInfo;
    Engine::Ref<Engine::SceneObject> selectMarkObj;
    Engine::Ref<Engine::Text> textName, textFeatureInfo;
    // Filled from the front. It needs enough lines for the stats and special abilities of any
    // default weapon.
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;
    Engine::Ref<SelectDefaultEquipmentPopupController> popupController;
    // The position in the popup's list, not the weapon's equipment index.
    int _index = 0;

    BOOST_DESCRIBE_CLASS(SelectDefaultWeapon, (Engine::Component), (OnClick_Select), (),
                         (imageBoardBg, imageEquipmentIconBg, imageEquipmentIcon, equipmentTypeBgIconInfo,
                          selectMarkObj, textName, textFeatureInfo, abilityInfos))
};
}  // namespace Brisel
