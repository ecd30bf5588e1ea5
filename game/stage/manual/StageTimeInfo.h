// Countdown of a floor in whole seconds; pulses during the last ten. Decides when the floor is cleared: at
// zero, and on boss floors not before the last boss is defeated.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class ManualModeController;
class TopStageInfoController;

class StageTimeInfo : public Engine::Component {
public:
    void Init(TopStageInfoController& topStageInfoController, ManualModeController& modeController);
    void SetTime();        // resets the clock for the current floor; it starts with the fight
    void SetRemainTime();  // shows the remaining time, or the boss mode
    void SetActiveTimeWarningAni(bool isOn);
    void SetActiveFlowTime(bool active) { SetFlow(active, false); }
    bool IsFlow() const { return _isFlow; }
    int GetRemainTime() const { return _remainTime; }  // seconds

    void SetReviveHero();                            // continues the clock or the boss mode
    void CheckBossClearAndTimeOver(int remainBoss);  // call after each defeated boss
    void SetStageClear();  // ends the floor; ignored if cleared already or the hero is defeated

    // For developers; ignored unless cheats are enabled.
    void Cheat_SetTime(int set);
    void Cheat_AddTime(int add) { Cheat_SetTime(_remainTime + add); }
    void Cheat_ClearStage();
    void Cheat_EndTime() { Cheat_SetTime(1); }  // unused in Brisel

    void OnStep() override;

private:
    void SetFlow(bool isClockRunning, bool isBossMode);
    void CheckTimeOver();
    int RemainBossCount() const;

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::TweenAnimation> warningAni;
    Engine::Ref<Engine::Text> textRemainTime;
    Engine::Ref<TopStageInfoController> _topStageInfoController;
    Engine::Ref<ManualModeController> _modeController;
    int _remainTime = 0;  // seconds
    StepTimer _flowTime;  // since the last whole second
    bool _isFlow = false;
    MasterData::StageClearCondition _stageClearCondition = MasterData::StageClearCondition::TimeOver;
    bool _isClear = false;
    int _warningStartTime = 10;  // seconds left

    BOOST_DESCRIBE_CLASS(StageTimeInfo, (Engine::Component), (), (), (warningAni, textRemainTime))
};
}  // namespace Brisel
