// The workshop between two floors: the hero's weapons and relics, four offers, and buttons to replace the
// offers. Idle play continues behind it, hidden and quiet. Trades are saved at once; the weapons in the fight
// are updated when the workshop closes.
//
// Parameters: "game_page"; "from_auto_mode": opened by idle play; "after_stage_clear": a floor has just been
// cleared.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GamePageController;
class InGameManager;
class SelectableEquipmentArea;
class StageClearResetArea;
class StageClearWeaponArea;
class ToastMessageForIdle;

class StageClearRewardPopupController : public VelmorGames::Navigation::PopupController {
public:
    // Call one of these after each change of the player's items. It shows the items and offers again.
    void RefreshEquipmentData(MasterData::EquipmentType type);
    void RefreshCheckExistMergeableStageEquipment();  // only the merge marks of the offers
    void ShowNewItem(MasterData::EquipmentType type, int equipmentIndex);  // scrolls to it and animates it
    void ShowUpgradedWeapon(const std::string& uid);                       // plays its effect

    void ResetSelectableEquipmentArea();
    bool IsAppearing() const;  // true until new offers are completely visible
    void SetToastMessage(const std::string& message);
    void SetActiveTouchBlock(bool active);
    Engine::SceneObject* GetStageEquipmentMergeTarget(
        const std::string& uid) const;  // its icon; null if not visible

    void OnClick_GoIdle();
    void OnClick_Close();
    void OnClick_AbilityInfo();
    void OnClick_CheatAddCoin(int amount);
    void OnClick_CheatAddGPoint(int amount);

    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnBackKey() override;
    void OnStep() override;

private:
    void DiscardOldOffers();
    void ShowAreas();
    void ShowFollowUpPopups();
    Engine::Task<> CheckNetwork();

    Engine::Inject<InGameManager> inGameManager;
    Engine::Inject<ViewModel::PlayerViewModel> playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> equipmentViewModel;
    Engine::Ref<Engine::Text> textClearStage;
    Engine::Ref<Engine::SceneObject> touchBlockObj, cheatObj;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    Engine::Ref<StageClearWeaponArea> stageClearWeaponArea, stageClearRelicArea;
    Engine::Ref<StageClearResetArea> stageClearResetArea;
    Engine::Ref<SelectableEquipmentArea> selectableEquipmentArea;

    Engine::Ref<GamePageController> gamePageController;
    bool isFromAutoMode = false, isAfterStageClear = false;
    int clearStageNumber = 0;
    bool isFlowTimeForCheckNetwork = false;
    StepTimer flowTimeForCheckNetwork;

    BOOST_DESCRIBE_CLASS(StageClearRewardPopupController, (PopupController),
                         (OnClick_GoIdle, OnClick_AbilityInfo, OnClick_CheatAddCoin, OnClick_CheatAddGPoint),
                         (),
                         (textClearStage, touchBlockObj, cheatObj, toastMessage, stageClearWeaponArea,
                          stageClearRelicArea, stageClearResetArea, selectableEquipmentArea))
};
}  // namespace Brisel
