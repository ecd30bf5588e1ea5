// Sets the opacity of its object with all descendants, whether they receive touches, and whether their
// controls are interactable. An object with opacity 0 still receives touches.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Drawable.h"

namespace Engine {
class CanvasGroup : public DrawScope {
public:
    float opacity = 1;
    bool takesTouches = true;  // false: touches reach the objects behind

    // Controls that are not interactable look disabled, but still block touches to the objects behind them.
    void SetInteractable(bool isInteractable);
    bool IsInteractable() const { return interactable; }
    // Combine all groups on and above an object.
    static bool AllowsUse(const SceneObject& object);
    static bool AllowsTouches(const SceneObject& object);

    void Enter(DrawState& state) override;

private:
    bool interactable = true;

    BOOST_DESCRIBE_CLASS(CanvasGroup, (DrawScope), (opacity, takesTouches), (), (interactable))
};
}  // namespace Engine
