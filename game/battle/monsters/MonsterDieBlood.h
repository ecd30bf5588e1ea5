// The cogs that a beaten monster spills, away from whoever struck it. They fall in one of three ways and go
// back to their pool.
#pragma once
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class InGameManager;

class MonsterDieBlood : public AnimatedObject {
public:
    void Init();
    void SetDirectTrigger(const std::string& triggerName);  // in a way of its own each time
    void OnEventAni();                                      // they lie still

private:
    Engine::Inject<InGameManager> _inGameManager;

    BOOST_DESCRIBE_CLASS(MonsterDieBlood, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
