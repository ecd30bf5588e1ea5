// Details of an item that the hero carries on this climb. Workshop weapons can be sold or merged here.
//
// Parameters: "area": the grid in which the item was clicked (StageClearWeaponArea); "equipment_data": the
// item (EquipmentData).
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
    StageClearRewardPopupController* Workshop() const;  // null if it was closed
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
