// The shadow of the figure on its own object: an ellipse on the ground, smaller while the figure leaps, gone
// with it. It lies below all figures, so its layer is -1 unless the template says otherwise.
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
