/*
 * Lays out the text without bounds and paints it at the object's transform, scaled by UnitFor,
 * with changed effects replacing the template's.
 */
#include "engine/render/WorldText.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Painter.h"
#include "engine/render/Sprite.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(WorldText)

void WorldText::Draw(Painter& painter) {
    const Effects now = CurrentEffects();
    painter.DrawText(Layout(TextLayout::UNBOUNDED), {}, GetTransform().World(), UnitFor(Owner()),
                     {color, &now});
}
}  // namespace Engine
