// A boss has outlasted the clock. From now on everything hits harder every few seconds, until he falls.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class StageBossModeInfo : public Engine::Component {
public:
    void SetActive(bool active);  // to be seen, and counting
    void SetActiveAni(bool active);
    void SetActiveFlowTimeForBoss(bool active) { _isFlowForBoss = active; }

    void OnStep() override;

private:
    Engine::Ref<Engine::TweenAnimation> ani;
    StepTimer _flowTimeForBoss;
    bool _isFlowForBoss = false;

    BOOST_DESCRIBE_CLASS(StageBossModeInfo, (Engine::Component), (), (), (ani))
};
}  // namespace Brisel
