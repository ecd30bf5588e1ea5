// Panel with the stats of a relic.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class AbilityInfo;
class EquipmentIconInfo;
class EquipmentInfoPopupController;

class StageMyRelicInfo : public Engine::Component {
public:
    // Has to run before a cheat button is used, since both buttons call the popup.
    void Init(EquipmentInfoPopupController& popup);
    void SetData(MasterData::EquipmentType type, int index, const std::string& uid);
    // Switches equipmentObj rather than the object of this component, and updates the cheat panel
    // when showing.
    void SetActive(bool active);
    void OnClick_CheatRemove();
    void OnClick_CheatAdd();

    void OnCreate() override;

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::SceneObject> equipmentObj, cheatObj;
    Engine::Ref<Engine::Image> imageBoardBg;
    Engine::Ref<EquipmentIconInfo> equipmentIconInfo;
    Engine::Ref<Engine::Text> textName, textFeatureInfo;
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;

    // Set by Init, not by the scene, and therefore not described below.
    Engine::Ref<EquipmentInfoPopupController> equipmentInfoPopupController;
    // These three identify the relic on show and are written together by SetData. Type and index
    // name the kind, which is enough to add a copy; uniqueID names the one copy to remove.
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    int equipmentIndex = 0;
    std::string uniqueID;

    BOOST_DESCRIBE_CLASS(StageMyRelicInfo, (Engine::Component), (OnClick_CheatRemove, OnClick_CheatAdd), (),
                         (equipmentObj, cheatObj, imageBoardBg, equipmentIconInfo, textName, textFeatureInfo,
                          abilityInfos))
};
}  // namespace Brisel
