// The page of the game scene. Controls the sequence of idle play, a fight for one floor and its results:
// starts, restarts and ends them, revives the hero, and shows or hides the overlays. InGameManager owns the
// battle itself.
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

    // ---- changes of the mode
    void NextStagePlay();         // starts the fight for the next floor
    void NextAutoPlay();          // restarts the battle in idle play
    void GoPlayIdleMode();        // starts idle play and resets the result counters
    void GoBaseCamp();            // returns to camp; weapons, relics and cogs are lost
    void GoIdleModeFromGiveUp();  // idle play one floor lower; the pickups of this floor are lost
    void RestartIdleModePlay();   // after a defeat in idle play; keeps the open menu
    void ReviveHeroFromStageMode();
    void RestartGame();  // soft restart, back to the title
    void ResetGameResultData();

    // ---- pause, network, offline time
    void PopupPause();
    Engine::Task<> CheckOffLineReward(int testValue = 0);  // if above 0, replaces the measured minutes
    Engine::Task<> CheckNetworkAsync();                    // completes when there is a network

    // ---- overlays
    void SetHpWarningBlind(float heroMaxHp, float nowHp);
    void InitHpWarningBlind();
    void SetActiveTopInfoAll(bool active);  // both bars at the top, and the pause button
    void SetPauseBtnInteractable(bool active);
    void SetVisible(bool isVisible);  // false: field and page keep running, but are not drawn

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    Engine::Task<> OnShowAsync() override;
    void OnPop() override;
    void OnBackKey() override;

    // ---- parts, set by the template
    Engine::Ref<AutoModeBgController> autoModeBgController;
    Engine::Ref<VelmorVariableJoystick> joystick;
    Engine::Ref<TopStageInfoController> topStageInfoController;
    Engine::Ref<TopInfoController> topInfoController;
    Engine::Ref<ManualModeController> manualModeController;
    Engine::Ref<AutoModeController> autoModeController;
    Engine::Ref<FeverStartAni> feverStartAni;
    Engine::Ref<FeverButtonInfo> feverButtonInfo;
    Engine::Ref<TouchBlock> touchBlock;
    Engine::Ref<CheatController> cheatController;  // null in release builds
    bool isEnablePause = false;                    // false before the first mode, and once a floor is cleared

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
