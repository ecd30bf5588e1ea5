// A text on a canvas. Touches pass through it unless it says otherwise, so a label never covers what it
// names.
#pragma once
#include "engine/text/Label.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Text : public Graphic, public Label {
public:
    Text() { takesTouches = false; }

    Color GetColor() const override { return color; }
    void SetColor(Color value) override { color = value; }
    Vector2 PreferredSize(float width = 0) const override;
    void Draw(Painter& painter) override;
    // For a text that is longer than its box: begins so far above it. Without a value it is aligned like any
    // other.
    void ScrollTo(std::optional<float> above) { _above = above; }

private:
    void DrawScrolled(Painter& painter);

    // What was measured last: layouts ask every frame.
    struct Measure {
        std::string text;
        TextStyle style;
        float width = -1;
        unsigned language = 0;
    };
    mutable Measure _measure;
    mutable Vector2 _measured;
    std::optional<float> _above;

    BOOST_DESCRIBE_CLASS(Text, (Graphic, Label), (), (), ())
};
}  // namespace Engine
