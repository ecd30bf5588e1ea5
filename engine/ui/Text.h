// A text on a canvas. Touches pass through it unless it says otherwise, so a label never covers what it names.
#pragma once
#include "engine/text/Label.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Text : public Graphic, public Label {
public:
    Text() { takesTouches = false; }

    Color GetColor() const override { return color; }
    void SetColor(Color value) override { color = value; }
    Vector2 PreferredSize(float width = 0) const override { return Label::PreferredSize(width); }
    void Draw(Painter& painter) override;

private:
    BOOST_DESCRIBE_CLASS(Text, (Graphic, Label), (), (), ())
};
}  // namespace Engine
