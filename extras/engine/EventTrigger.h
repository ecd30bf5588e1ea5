// Lets code subscribe to the pointer events of any object.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/input/PointerEvent.h"

namespace Engine {
// Each value has one handler in EventTrigger that passes it on, so a new value needs a handler
// too.
enum class PointerEventType { Enter, Exit, Down, Up, Click, BeginDrag, Drag, EndDrag };

class EventTrigger : public Component {
public:
    using Callback = std::function<void(PointerEvent&)>;
    // Several entries may have the same type; Call runs the callbacks of all of them.
    struct Entry {
        PointerEventType type;
        std::vector<Callback> callbacks;
    };
    // Code subscribes by adding an entry. One added during a call is first used at the next event,
    // because Call goes through a copy.
    std::vector<Entry> entries;

    // The event is passed by reference, so what one callback changes in it is seen by the next.
    void OnPointerEnter(PointerEvent& event) override { Call(PointerEventType::Enter, event); }
    void OnPointerExit(PointerEvent& event) override { Call(PointerEventType::Exit, event); }
    void OnPointerDown(PointerEvent& event) override { Call(PointerEventType::Down, event); }
    void OnPointerUp(PointerEvent& event) override { Call(PointerEventType::Up, event); }
    void OnPointerClick(PointerEvent& event) override { Call(PointerEventType::Click, event); }
    void OnBeginDrag(PointerEvent& event) override { Call(PointerEventType::BeginDrag, event); }
    void OnDrag(PointerEvent& event) override { Call(PointerEventType::Drag, event); }
    void OnEndDrag(PointerEvent& event) override { Call(PointerEventType::EndDrag, event); }

private:
    void Call(PointerEventType type, PointerEvent& event);

    BOOST_DESCRIBE_CLASS(EventTrigger, (Component), (), (), ())
};
}  // namespace Engine
