// One thing that the hero carries on this climb. A weapon of the workshop can be sold here, or merged with another
// one of its kind.
//
// Parameters: "area", the grid (StageClearWeaponArea) in which it was tapped; "equipment_data", the thing
// (EquipmentData).
#pragma once
#include "game/player/records/EquipmentData.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class FeatureSetInfo;
class StageClearRewardPopupController;
class StageClearWeaponArea;
class StageMyRelicInfo;
class StageMyWeaponInfo;

class EquipmentInfoPopupController : public VelmorGames::Navigation::PopupController {
public:
    StageClearRewardPopupController* Workshop() const;  // null if it has gone
    void RefreshWeaponArea();
    void OnSell();
    void OnClick_Close();
    void OnClose();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<StageMyWeaponInfo> stageMyWeaponInfo;
    Engine::Ref<StageMyRelicInfo> stageMyRelicInfo;
    Engine::Ref<FeatureSetInfo> featureSetInfo;
    Engine::Ref<StageClearWeaponArea> stageClearWeaponArea;
    ViewModel::EquipmentData equipmentData;

    BOOST_DESCRIBE_CLASS(EquipmentInfoPopupController, (PopupController), (OnClick_Close), (),
                         (stageMyWeaponInfo, stageMyRelicInfo, featureSetInfo))
};
}  // namespace Brisel
