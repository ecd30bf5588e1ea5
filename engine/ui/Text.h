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

private:
    // What was measured last: layouts ask every frame.
    struct Measure {
        std::string text;
        TextStyle style;
        float width = -1;
        unsigned language = 0;
    };
    mutable Measure _measure;
    mutable Vector2 _measured;

    BOOST_DESCRIBE_CLASS(Text, (Graphic, Label), (), (), ())
};
}  // namespace Engine
