// Rules over everything below its object at once: how opaque it is, whether it takes touches, and whether its
// controls may be used. All three are judged at the moment of drawing or of the event. Opacity 0 is no
// switch: what nobody sees still feels touches.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Drawable.h"

namespace Engine {
class CanvasGroup : public DrawScope {
public:
    float opacity = 1;
    bool takesTouches = true;     // if not, touches reach what lies behind
    bool ignoresParents = false;  // counts as if no other group were above it

    // Controls that may not be used look disabled, yet go on hiding what is behind them.
    void SetInteractable(bool isInteractable);
    bool IsInteractable() const { return interactable; }
    // What the groups on and above an object say together, up to one that ignores its parents.
    static bool AllowsUse(const SceneObject& object);
    static bool AllowsTouches(const SceneObject& object);

    void Enter(DrawState& state) override;

private:
    bool interactable = true;

    BOOST_DESCRIBE_CLASS(CanvasGroup, (DrawScope), (opacity, takesTouches, ignoresParents), (),
                         (interactable))
};
}  // namespace Engine
