// One touch as the objects under it see it. The same event serves from press to release, so a handler may
// look at how the touch began.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
struct PointerEvent {
    int finger = 0;
    Vector2 position;          // now, in pixels from the lower left corner of the screen
    Vector2 pressPosition;     // where the touch began
    Vector2 delta;             // since the event before
    Ref<SceneObject> hit;      // front-most object under the finger now
    Ref<SceneObject> pressed;  // took the press and will get the release
    Ref<SceneObject> dragged;  // gets the drags, once the finger has moved far enough
    bool isDragging = false;
    bool dragsAtOnce = false;  // set by who takes the press or the drags, if every pixel counts
};
}  // namespace Engine
