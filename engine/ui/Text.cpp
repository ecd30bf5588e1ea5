#include "engine/ui/Text.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Text)

void Text::Draw(Painter& painter) {
    const Rect box = GetTransform().LocalRect();
    painter.DrawText(Layout(box.Size()), {box.min.x, box.max.y}, GetTransform().World(), 1, {color * Tint()});
}
}  // namespace Engine
