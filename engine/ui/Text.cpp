/*
 * Connects Label, which lays out the text, with Graphic, which gives it a tint and a place on the
 * canvas. PreferredSize() caches its last result, and ScrolledBy() uses it to turn the requested
 * scroll height into a shift that Draw() adds to the top of the box.
 */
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
    // Each input that can change the size has to be compared here. The initial width of -1 keeps
    // the empty cache from matching a real width.
    const bool isMeasured = _measuredFor.text == GetText() && _measuredFor.style == style &&
                            _measuredFor.width == width && _measuredFor.language == language;
    if (!isMeasured) {
        _preferredSize = Label::PreferredSize(width);
        _measuredFor = {GetText(), style, width, language};
    }
    return _preferredSize;
}

float Text::ScrolledBy() const {
    if (!_above) return 0;
    const Vector2 box = GetTransform().Size();
    const float overflow = PreferredSize(box.x).y - box.y;
    // A text that is too long extends beyond its box above and below, depending on its anchor.
    const float aboveBox = anchor == TextAnchor::Top      ? 0
                           : anchor == TextAnchor::Middle ? overflow / 2
                                                          : overflow;
    // Replaces the anchor's own overhang: a centred text of 300 in a box of 100 already has 100
    // above it, so ScrollTo(0) moves it down by 100.
    return *_above - aboveBox;
}

void Text::Draw(Painter& painter) {
    const Rect box = GetTransform().LocalRect();
    painter.DrawText(Layout(box.Size()), {box.min.x, box.max.y + ScrolledBy()}, GetTransform().World(),
                     UnitFor(Owner()), {color * Tint()});
}
}  // namespace Engine
