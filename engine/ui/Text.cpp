#include "engine/ui/Text.h"
#include "engine/core/Application.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Localisation.h"

namespace Engine {
ENGINE_COMPONENT(Text)

Vector2 Text::PreferredSize(float width) const {
    const unsigned language = App().Get<Localisation>().Version();
    const TextStyle& style = *this;
    const bool isMeasured = _measure.text == GetText() && _measure.style == style &&
                            _measure.width == width && _measure.language == language;
    if (!isMeasured) {
        _measured = Label::PreferredSize(width);
        _measure = {GetText(), style, width, language};
    }
    return _measured;
}

void Text::DrawScrolled(Painter& painter) {
    const Rect box = GetTransform().LocalRect();
    const float height = box.Size().y, whole = PreferredSize(box.Size().x).y;
    // A text that is too long extends beyond its box above and below, depending on its anchor.
    const float overflow =
        anchor == TextAnchor::Top ? 0 : (whole - height) * (anchor == TextAnchor::Middle ? 0.5f : 1);
    painter.DrawText(Layout(box.Size()), {box.min.x, box.max.y - overflow + *_above}, GetTransform().World(),
                     1, {color * Tint()});
}

void Text::Draw(Painter& painter) {
    if (_above) return DrawScrolled(painter);
    const Rect box = GetTransform().LocalRect();
    painter.DrawText(Layout(box.Size()), {box.min.x, box.max.y}, GetTransform().World(), 1, {color * Tint()});
}
}  // namespace Engine
