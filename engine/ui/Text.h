// A text on a canvas. By default touches pass through it, so that a label never blocks its button.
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
    // Scrolls a text that is longer than its box: `above` is the height hidden above the box. nullopt
    // restores the normal alignment.
    void ScrollTo(std::optional<float> above) { _above = above; }

private:
    float ScrolledBy() const;  // how far the text is moved up

    // Arguments that led to _preferredSize. It is cached because layouts request it in every frame.
    struct Measure {
        std::string text;
        TextStyle style;
        float width = -1;
        unsigned language = 0;
    };
    mutable Measure _measuredFor;
    mutable Vector2 _preferredSize;
    std::optional<float> _above;

    BOOST_DESCRIBE_CLASS(Text, (Graphic, Label), (), (), ())
};
}  // namespace Engine
