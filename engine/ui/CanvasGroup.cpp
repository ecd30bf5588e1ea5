/*
 * Dims, disables or closes to touches everything below an object. Opacity is multiplied on the way
 * down while drawing, whereas the two permissions are looked up from an object to the root.
 */
#include "engine/ui/CanvasGroup.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Control.h"

namespace Engine {
ENGINE_COMPONENT(CanvasGroup)
namespace {
template <class F>
bool AllGroupsAbove(const SceneObject& object, F allows) {
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        // One enabled group that refuses is enough. Disabled groups are skipped, and without any
        // group the answer is yes.
        if (group && group->IsEnabled() && !allows(*group)) return false;
    }
    return true;
}
}  // namespace

void CanvasGroup::SetInteractable(bool isInteractable) {
    if (interactable == isInteractable) return;
    interactable = isInteractable;
    for (Control* control : Owner().GetAllBelow<Control>()) control->UpdateLook();
}

bool CanvasGroup::AllowsUse(const SceneObject& object) {
    return AllGroupsAbove(object, [](const CanvasGroup& group) { return group.interactable; });
}

bool CanvasGroup::AllowsTouches(const SceneObject& object) {
    return AllGroupsAbove(object, [](const CanvasGroup& group) { return group.takesTouches; });
}

// Nested groups add up: 0.5 inside 0.5 gives 0.25.
void CanvasGroup::Enter(DrawState& state) { state.opacity *= opacity; }
}  // namespace Engine
