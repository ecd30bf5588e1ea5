// The offers of the workshop. They are drawn for each floor and when the player requests new ones, and are
// part of the save.
#pragma once
#include <vector>
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class EquipmentInfo;
class StageClearRewardPopupController;

class SelectableEquipmentArea : public Engine::Component {
public:
    void Init(StageClearRewardPopupController& popup, bool isFromAutoMode, bool isAfterStageClear);
    // isReset: draws new offers instead of showing the saved ones. isFirst: the first offers on a floor.
    void ResetStageEquipmentList(bool isReset = true, bool isFirst = false);
    void RefreshAbility();
    void RefreshCheckExistMergeableStageEquipment();
    bool IsAppearing() const;  // true until new offers are completely visible

private:
    void SetStageEquipmentData(bool isReset, bool isFirst);
    void DrawOffers(bool isFirst);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    std::vector<Engine::Ref<EquipmentInfo>> selectableEquipmentInfos;
    Engine::Ref<StageClearRewardPopupController> popupController;
    bool _isFromAutoMode = false;

    BOOST_DESCRIBE_CLASS(SelectableEquipmentArea, (Engine::Component), (), (), (selectableEquipmentInfos))
};
}  // namespace Brisel
