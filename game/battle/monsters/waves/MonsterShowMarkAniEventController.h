/*
 * Connects animation events to a mark: each named handler passes its enum value through OnEventAni
 * to the mark.
 */
#pragma once
#include "game/battle/monsters/waves/MonsterShowMark.h"

namespace Brisel {
// Forwards animation events to MonsterShowMark.
class MonsterShowMarkAniEventController : public Engine::Component {
public:
    void OnEventAni(MonsterShowMark::MonsterAniEvent aniEvent) { showMark->OnEventAni(aniEvent); }
    void OnEvent_MonsterCreate() { OnEventAni(MonsterShowMark::MonsterAniEvent::MonsterCreate); }
    void OnEvent_MonsterShowMarkEnd() { OnEventAni(MonsterShowMark::MonsterAniEvent::MonsterShowMarkEnd); }

private:
    Engine::Ref<MonsterShowMark> showMark;

    // The handlers are described here so that they can be found by name; a renamed handler must be
    // changed here too.
    BOOST_DESCRIBE_CLASS(MonsterShowMarkAniEventController, (Engine::Component), (),
                         (OnEvent_MonsterCreate, OnEvent_MonsterShowMarkEnd), (showMark))
};
}  // namespace Brisel
