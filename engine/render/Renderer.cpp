/*
 * Sets one enabled state on each Renderer of a subtree; the states they had before are not
 * remembered.
 */
#include "engine/render/Renderer.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(SortingGroup)

void SetRenderersEnabled(SceneObject& root, bool enabled) {
    for (Renderer* renderer : root.GetAllBelow<Renderer>(SceneObject::EVEN_INACTIVE))
        renderer->SetEnabled(enabled);
}
}  // namespace Engine
