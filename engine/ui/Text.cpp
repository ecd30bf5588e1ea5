#include "engine/ui/Text.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Localisation.h"

namespace Engine {
ENGINE_COMPONENT(Text)

Vector2 Text::PreferredSize(float width) const {
    Measure measure{GetText(), *this, width, App().Get<Localisation>().Version()};
    if (measure != _measure) {
        _measured = Label::PreferredSize(width);
        _measure = std::move(measure);
    }
    return _measured;
}

void Text::Draw(Painter& painter) {
    const Rect box = GetTransform().LocalRect();
    painter.DrawText(Layout(box.Size()), {box.min.x, box.max.y}, GetTransform().World(), 1, {color * Tint()});
}
}  // namespace Engine
