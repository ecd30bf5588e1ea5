// A touch, as passed to the objects under it. The same event object is used from press to release, so that
// handlers can read how the touch began.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
struct PointerEvent {
    int finger = 0;
    Vector2 position;          // now, in pixels from the lower left corner of the screen
    Vector2 pressPosition;     // where the touch began
    Vector2 delta;             // since the event before
    Ref<SceneObject> hit;      // foremost object under the finger now
    Ref<SceneObject> pressed;  // received the press and will receive the release
    Ref<SceneObject> dragged;  // receives the drag events, once the finger has moved far enough
    bool isDragging = false;
    bool dragsAtOnce = false;  // a handler may set it to start dragging without the drag threshold
};
}  // namespace Engine
