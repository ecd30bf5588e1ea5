// Rules over everything below its object at once: how opaque it is, whether it takes touches, and whether its
// controls may be used. All three are judged at the moment of drawing or of the event. Opacity 0 is no switch:
// what nobody sees still feels touches.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class CanvasGroup : public Component {
public:
    float opacity = 1;
    bool takesTouches = true;    // if not, touches reach what lies behind
    bool ignoresParents = false;  // counts as if no other group were above it

    // Controls that may not be used look disabled, yet go on hiding what is behind them.
    void SetInteractable(bool isInteractable);
    bool IsInteractable() const { return interactable; }
    // Asks this group and those above it, up to one that ignores its parents.
    static bool AllowsUse(const SceneObject& object);

private:
    bool interactable = true;

    BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (opacity, takesTouches, ignoresParents), (), (interactable))
};
}  // namespace Engine
