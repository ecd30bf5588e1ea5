#include "engine/ui/CanvasGroup.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Control.h"

namespace Engine {
ENGINE_COMPONENT(CanvasGroup)

void CanvasGroup::SetInteractable(bool isInteractable) {
    if (interactable == isInteractable) return;
    interactable = isInteractable;
    for (Control* control : Owner().GetAllBelow<Control>()) control->UpdateLook();
}

bool CanvasGroup::AllowsUse(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const CanvasGroup* group = above->Get<CanvasGroup>();
        if (!group || !group->IsEnabled()) continue;
        if (!group->interactable) return false;
        if (group->ignoresParents) return true;
    }
    return true;
}
}  // namespace Engine
