/*
 * Runs the callbacks subscribed to one type of pointer event, in the order of the entries and then
 * of their callbacks.
 */
#include "extras/engine/EventTrigger.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(EventTrigger)

void EventTrigger::Call(PointerEventType type, PointerEvent& event) {
    for (const Entry& entry : std::vector(entries))  // a callback may add others
        if (entry.type == type)
            for (const Callback& callback : entry.callbacks) callback(event);
}
}  // namespace Engine
