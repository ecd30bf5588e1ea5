/*
 * Gives animation clips two event names that both end the blood effect.
 */
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class MonsterDieBlood;

// Forwards animation events to MonsterDieBlood.
class MonsterDieBloodAniEventController : public Engine::Component {
public:
    void OnEventAni();
    // Does the same as OnEventAni, for clips that use this event name.
    void OnEvent_End() { OnEventAni(); }

private:
    Engine::Ref<MonsterDieBlood> dieBlood;

    BOOST_DESCRIBE_CLASS(MonsterDieBloodAniEventController, (Engine::Component), (),
                         (OnEventAni, OnEvent_End), (dieBlood))
};
}  // namespace Brisel
