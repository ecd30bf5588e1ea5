// The shadow of the Figure on the same object: an ellipse on the ground, smaller while the figure is in the
// air, hidden with it. Its default layer is -1, below all figures.
#pragma once
#include "engine/animation/Figure.h"

namespace Engine {
class FigureShadow : public Renderer {
public:
    FigureShadow() { layer = -1; }
    void OnCreate() override;
    void Draw(Painter& painter) override;

private:
    Ref<Figure> _figure;

    BOOST_DESCRIBE_CLASS(FigureShadow, (Renderer), (), (), ())
};
}  // namespace Engine
