// The screen of the tower, and what happens on it in which order: idle play, a fight for one floor, its
// results, and idle play again. It starts, restarts and ends both, revives the hero, and shows and hides what
// lies over the field. Everything that fights belongs to InGameManager.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/stage/GameStatus.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class AutoModeBgController;
class AutoModeController;
class CheatController;
class FeverButtonInfo;
class FeverStartAni;
class GamePagePauses;
class InGameManager;
class ManualModeController;
class TopInfoController;
class TopStageInfoController;
class TouchBlock;
class VelmorVariableJoystick;

class GamePageController : public VelmorGames::Navigation::PageController {
public:
    void SetStatus(eInGameStatus status);
    eInGameStatus GetStatus() const { return _nowStatus; }
    MasterData::GameMode GetGameMode() const;
    InGameManager& Battle() const { return *_inGameManager; }

    // ---- from one to the next
    void NextStagePlay();         // the next floor, by hand
    void NextAutoPlay();          // idle play after a floor
    void GoPlayIdleMode();        // idle play, whatever was going on
    void GoBaseCamp();            // home: what was bought on the way stays in the tower
    void GoIdleModeFromGiveUp();  // a floor lower, without what was found on this one
    void RestartIdleModePlay();   // the hero has fallen in idle play
    void ReviveHeroFromStageMode();
    void RestartGame();  // from the title
    void ResetGameResultData();

    // ---- pause, network, time away
    void PopupPause();
    Engine::Task<> CheckOffLineReward(int testValue);  // minutes in place of the measured ones, if above 0
    Engine::Task<> CheckNetworkAsync();                // over when there is a network

    // ---- what lies over the field
    void SetHpWarningBlind(float heroMaxHp, float nowHp);
    void InitHpWarningBlind();
    void SetActiveTopInfoAll(bool active);
    void SetPauseBtnInteractable(bool active);
    void SetSeen(bool seen);  // field and page; without it they go on, but are not drawn

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    Engine::Task<> OnShowAsync() override;
    void OnPop() override;
    void OnBackKey() override;

    // ---- parts, named in the template
    Engine::Ref<AutoModeBgController> autoModeBgController;
    Engine::Ref<VelmorVariableJoystick> joystick;
    Engine::Ref<TopStageInfoController> topStageInfoController;
    Engine::Ref<TopInfoController> topInfoController;
    Engine::Ref<ManualModeController> manualModeController;
    Engine::Ref<AutoModeController> autoModeController;
    Engine::Ref<FeverStartAni> feverStartAni;
    Engine::Ref<FeverButtonInfo> feverButtonInfo;
    Engine::Ref<TouchBlock> touchBlock;
    Engine::Ref<CheatController> cheatController;  // only in developers' builds
    bool isEnablePause = false;                    // not before the first mode, nor once a floor is cleared

private:
    void CommonStartPlay();
    void SetGameMode(MasterData::GameMode gameMode);
    void RestartBattle(MasterData::GameMode gameMode);
    GamePagePauses& Pauses() const;

    Engine::Inject<Engine::Button> _pauseButton{"Pause"};
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::CanvasGroup> canvasGroupHpWarningBlind;
    eInGameStatus _nowStatus = eInGameStatus::Entry;

    BOOST_DESCRIBE_CLASS(GamePageController, (PageController),
                         (autoModeBgController, joystick, topStageInfoController, topInfoController,
                          manualModeController, autoModeController, feverStartAni, feverButtonInfo,
                          touchBlock, cheatController),
                         (), (canvasGroupHpWarningBlind))
};
}  // namespace Brisel
