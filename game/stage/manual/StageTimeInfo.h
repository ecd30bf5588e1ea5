// The clock of a floor. It counts whole seconds down, pulses through the last ten, and decides when the floor
// is cleared: at zero, or on a boss's floor when the last boss has fallen, too.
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
    void SetTime();  // that of the floor about to be played; it rests until the fight begins
    void SetRemainTime();
    void SetActiveTimeWarningAni(bool isOn);
    void SetActiveFlowTime(bool active) { _isFlow = active; }
    bool IsFlow() const { return _isFlow; }
    int GetRemainTime() const { return _remainTime; }  // seconds

    void SetReviveHero();                            // it goes on where it stood, or the boss mode does
    void CheckBossClearAndTimeOver(int remainBoss);  // one has fallen
    void SetStageClear();                            // once, and never while the hero lies on the ground

    // Of the developer's panels; nothing while they are closed.
    void Cheat_SetTime(int set);
    void Cheat_AddTime(int add) { Cheat_SetTime(_remainTime + add); }
    void Cheat_ClearStage();
    void Cheat_EndTime() { Cheat_SetTime(1); }

    void OnStep() override;

private:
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
