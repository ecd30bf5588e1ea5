// The cogwheels that fly out of a defeated monster, away from the hero. Only an effect: drop items are
// separate. Plays one of three animations and returns to its pool.
#pragma once
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class InGameManager;

class MonsterDieBlood : public AnimatedObject {
public:
    void Init();
    void SetDirectTrigger(const std::string& triggerName);  // selects a random variant
    void OnEventAni();                                      // the animation has ended

private:
    Engine::Inject<InGameManager> _inGameManager;

    BOOST_DESCRIBE_CLASS(MonsterDieBlood, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
