// Base class of all visible components. Draw is called in every frame while the component is enabled.
// Drawables below a canvas are drawn in document order, canvas by canvas. All others belong to the world and
// are sorted by layer, order and position (Renderer.h). DrawOrder.h provides this order, also for touches.
#pragma once
#include "engine/core/Component.h"
#include "engine/render/View.h"

namespace Engine {
struct Paint;
class Painter;

class Drawable : public Component {
public:
    virtual void Draw(Painter& painter) = 0;

private:
    BOOST_DESCRIBE_CLASS(Drawable, (Component), (), (), ())
};

// Drawing state that an object's descendants inherit. Components that change it derive from DrawScope: a
// canvas sets onCanvas, order and view, a group multiplies the opacity, a mask reduces the clip.
struct DrawState {
    bool onCanvas = false;
    int order = 0;  // of the canvas; higher ones are in front
    View view;
    Rect clip{{-1e9f, -1e9f}, {1e9f, 1e9f}};  // pixels
    float opacity = 1;
};

class DrawScope : public Component {
public:
    // Called in each frame before this object and its descendants are drawn.
    virtual void Enter(DrawState& state) = 0;

private:
    BOOST_DESCRIBE_CLASS(DrawScope, (Component), (), (), ())
};
}  // namespace Engine
