// Whatever is seen derives from Drawable, and is asked to draw itself in every frame in which it is on. What
// lies below a canvas is drawn in document order, canvas by canvas; all the rest is the world, drawn by its
// sorting layer, order and place (Renderer.h). DrawOrder.h tells the order to others: touches go from the
// front to the back.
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

// What holds for everything below an object. Components that change it derive from DrawScope: a canvas sets
// onCanvas, order and view; a group its opacity; a mask cuts the clip.
struct DrawState {
    bool onCanvas = false;
    int order = 0;  // of the canvas: higher ones lie on top
    View view;
    Rect clip{{-1e9f, -1e9f}, {1e9f, 1e9f}};  // pixels
    float opacity = 1;
};

class DrawScope : public Component {
public:
    virtual void Enter(
        DrawState& state) = 0;  // in each frame, before the drawables of this object and those below

private:
    BOOST_DESCRIBE_CLASS(DrawScope, (Component), (), (), ())
};
}  // namespace Engine
