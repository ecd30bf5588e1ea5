/*
 * Turns calls without parameters into an index and a visible flag for the intro popup. The popup
 * is its only state and must be set before the first event.
 */
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class IntroPopupController;

// Forwards events of the intro's animation. Its methods are named after the events.
class IntroAniEventController : public Engine::Component {
public:
    void Init(IntroPopupController& popup);
    // The names count from 1 and the indexes from 0: Text1In shows element 0 of the popup's list,
    // Text5Out hides element 4.
    void Text1In() { OnEventText(0, true); }
    void Text1Out() { OnEventText(0, false); }
    void Text2In() { OnEventText(1, true); }
    void Text2Out() { OnEventText(1, false); }
    void Text3In() { OnEventText(2, true); }
    void Text3Out() { OnEventText(2, false); }
    void Text4In() { OnEventText(3, true); }
    void Text4Out() { OnEventText(3, false); }
    void Text5In() { OnEventText(4, true); }
    void Text5Out() { OnEventText(4, false); }
    void End();

private:
    void OnEventText(int index, bool active);

    Engine::Ref<IntroPopupController> introPopupController;

    // Describes the event methods by name, so a renamed method must be renamed here too.
    BOOST_DESCRIBE_CLASS(IntroAniEventController, (Engine::Component),
                         (Text1In, Text1Out, Text2In, Text2Out, Text3In, Text3Out, Text4In, Text4Out, Text5In,
                          Text5Out, End),
                         (), ())
};
}  // namespace Brisel
