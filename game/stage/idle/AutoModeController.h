// Overlay of idle play: the menus and their bar, the buttons for the next floor and for the workshop, and the
// notice that the hero fights on its own. While active, it saves play time and pickups at intervals.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"

namespace Brisel {
class AttendancePassController;
class BottomMenuController;
class GamePageController;
class GiftBoxController;
class MainMenuController;

class AutoModeController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void SetActive(bool active);
    void KeepMenu() { _keepsMenu = true; }  // when idle play restarts: does not open the home menu
    void SetInteractableNextStage(bool active);
    void SetActiveAutoModeNotifyObj(bool active);
    void SetActiveCheat(bool active);
    Engine::Task<> CheckTutorialAsync();  // starts a due tutorial, or else shows a pending offer
    Engine::Task<> CheckNoAdsPurchaseGuidePopup();
    void OpenStageClearRewardPopup(bool isAfterStageMode);  // the workshop

    void OnClick_NextStage();
    void OnClick_Maintenance();  // opens the workshop
    void OnClick_BaseCamp();

    // ---- for developers
    void OnClick_CheatResetReachedMaxStage();
    void OnClick_CheatNextStage(int delta);
    void OnClick_CheatGoNextStage();
    void OnClick_CheatAddGold(int add);
    void OnClick_CheatAddTempGold(int add);

    GamePageController& Page() const;
    Engine::Ref<MainMenuController> mainMenuController;
    Engine::Ref<BottomMenuController> bottomMenuController;
    Engine::Ref<AttendancePassController> attendancePassController;
    Engine::Ref<GiftBoxController> giftBoxController;

    void OnStep() override;

    // ---- unused in Brisel
    void ResetFlowTimeForSendTempItem() { _flowTimeForSaveServer.Restart(); }
    void Cheat_SetMonsterAmount(int) {}

private:
    void ShowStage();
    void ShowNextStage(int stage);
    void ShowCheatStage();
    Engine::Task<> CheckNetworkAndSaveTempItem();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Button> btnBaseCamp, btnNextStage, btnMaintenance;
    Engine::Ref<Engine::SceneObject> nextStageBlindObj, nextStageArrowObj, nextStageBossObj,
        autoModeNotifyObj;
    Engine::Ref<Engine::TweenAnimation> nextStageBtnAni;
    Engine::Ref<Engine::SceneObject> cheatObj;
    Engine::Ref<Engine::Text> textCheatNextStage;
    Engine::Ref<GamePageController> gamePageController;
    bool _isMaxStage = false;
    bool _isFlowTimeForSendTempItem = false;                     // idle play is active
    float durationSaveForLocal = 3, durationSaveForServer = 60;  // seconds
    StepTimer _flowTimeForSaveLocal, _flowTimeForSaveServer, _flowTimeForPass;
    int _lastStageNumber = 0, _cheatNextStage = 0;
    int _latestCheck = 0;  // number of the latest CheckTutorialAsync; it replaces older ones
    bool _keepsMenu = false;

    BOOST_DESCRIBE_CLASS(AutoModeController, (Engine::Component),
                         (OnClick_NextStage, OnClick_Maintenance, OnClick_BaseCamp,
                          OnClick_CheatResetReachedMaxStage, OnClick_CheatNextStage, OnClick_CheatGoNextStage,
                          OnClick_CheatAddGold, OnClick_CheatAddTempGold, mainMenuController,
                          bottomMenuController, attendancePassController, giftBoxController),
                         (),
                         (canvasGroup, btnBaseCamp, btnNextStage, btnMaintenance, nextStageBlindObj,
                          nextStageArrowObj, nextStageBossObj, autoModeNotifyObj, nextStageBtnAni, cheatObj,
                          textCheatNextStage, durationSaveForLocal, durationSaveForServer))
};
}  // namespace Brisel
