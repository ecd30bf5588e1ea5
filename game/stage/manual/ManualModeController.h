// Overlay of a fight for one floor. Plays the intro, starts the clock, and ends the floor when the clock
// reports it: stops the battle, shows the victory and opens the results.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BossTextAni;
class ClearStageInfoAni;
class GamePageController;
class InGameManager;
class ManualModeBossBoxInfo;
class StageTimeInfo;
class StartStageInfoAni;
class ToastMessageForIdle;

class ManualModeController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void SetActive(bool active);
    void PlayStartStageAni(int stage);
    void StartGame(bool isHeroRevive = false);
    void SetHpWarningBlind(float nowHp);
    void SetActiveJoystickMoveNotifyObj(bool active);
    void SetActiveCheat(bool active);

    // ---- the end of the floor, in this order
    void StageClearAni();  // called by the clock; shows the victory
    void SetClearStage();  // called after that; clears the field and opens the boss boxes or results

    // ---- for developers
    void OnClick_CheatSetTime(int set);
    void OnClick_CheatAddTime(int add);
    void OnClick_CheatClear();
    void OnClick_CheatBossShow();
    void OnClick_CheatHeroDie();
    void OnClick_CheatTutorialSkip();

    Engine::Ref<ManualModeBossBoxInfo> bossBoxInfo;
    Engine::Ref<BossTextAni> bossTextAni;
    Engine::Ref<GamePageController> gamePageController;
    const MasterData::StageTable* stageTable = nullptr;  // the current floor

private:
    StageTimeInfo& Clock() const;
    void BeginStage();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<StartStageInfoAni> startStageInfoAni;
    Engine::Ref<ClearStageInfoAni> clearStageInfoAni;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    Engine::Ref<Engine::SceneObject> joystickMoveNotifyObj, cheatObj;

    BOOST_DESCRIBE_CLASS(ManualModeController, (Engine::Component),
                         (bossBoxInfo, bossTextAni, OnClick_CheatSetTime, OnClick_CheatAddTime,
                          OnClick_CheatClear, OnClick_CheatBossShow, OnClick_CheatHeroDie,
                          OnClick_CheatTutorialSkip),
                         (),
                         (canvasGroup, startStageInfoAni, clearStageInfoAni, toastMessage,
                          joystickMoveNotifyObj, cheatObj))
};
}  // namespace Brisel
