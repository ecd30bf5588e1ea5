// The clock of a stage, as the fight sees it. The game page sets its own into the monster manager; while there is
// none, no time is left and nothing can be cleared.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class StageClock : public Engine::Component {
public:
    virtual float GetRemainTime() const = 0;  // whole seconds
    virtual void CheckBossClearAndTimeOver(int remainBoss) = 0;  // a boss has fallen; so many are left
    virtual void SetStageClear() = 0;

private:
    BOOST_DESCRIBE_CLASS(StageClock, (Engine::Component), (), (), ())
};

// Announces bosses and their end. The game page sets its own as well.
class BossBanner : public Engine::Component {
public:
    virtual void PlayAni(bool isAppear) = 0;

private:
    BOOST_DESCRIBE_CLASS(BossBanner, (Engine::Component), (), (), ())
};
}  // namespace Brisel
