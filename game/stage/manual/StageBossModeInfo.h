// The boss mode: a boss has survived the time limit. Until it is defeated, all monsters hit harder every few
// seconds.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class StageBossModeInfo : public Engine::Component {
public:
    void SetActive(bool active);  // visibility and countdown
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
