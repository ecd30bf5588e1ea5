// Label with the current floor. It has a look for the base camp, for idle play on a floor and for a fight. In
// a fight it contains the clock, which the boss mode replaces when a boss survives the time limit.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class StageBossModeInfo;
class StageTimeInfo;

class StageInfo : public Engine::Component {
public:
    void SetStage(MasterData::GameMode gameMode, int stage);
    void SetStageTextInfo();  // call after a change of language
    void SetBossMode(bool isBossMode);

    Engine::Ref<StageTimeInfo> stageTimeInfo;
    Engine::Ref<StageBossModeInfo> stageBossModeInfo;

private:
    enum Look { BASE_CAMP, IDLE, MANUAL };
    std::vector<Engine::Ref<Engine::SceneObject>> modeObjs;  // by Look
    Engine::Ref<Engine::Text> textStageForIdle, textStageForManual;
    Engine::Ref<Engine::SceneObject> timeModeObj;
    int _stage = 0;

    BOOST_DESCRIBE_CLASS(StageInfo, (Engine::Component), (stageTimeInfo, stageBossModeInfo), (),
                         (modeObjs, textStageForIdle, textStageForManual, timeModeObj))
};
}  // namespace Brisel
