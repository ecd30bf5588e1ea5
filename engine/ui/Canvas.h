// The sheet on which a screen lies. The outermost canvas of a tree covers the whole screen; its place in the world
// counts in pixels, so that world positions agree between canvases. Those inside it are parts of the same screen
// that may be put in front or behind by an order of their own.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class Canvas : public Component {
public:
    // Canvases lie on each other in the order of the hierarchy, unless one has an order of its own: then the higher
    // one lies in front. Touches follow the same order.
    void SetOrder(int value) { order = value; }
    void InheritOrder() { order = INHERITED; }
    bool HasOwnOrder() const { return order != INHERITED; }
    int Order() const;  // its own, or that of the canvas around it, or 0

    Canvas& Outermost();
    float ScaleFactor() const;  // pixels per unit

    void Fit();  // the outermost one takes the size of the screen

    void OnEnable() override;
    void OnDisable() override;

private:
    static constexpr int INHERITED = -1 << 30;
    int order = INHERITED;

    BOOST_DESCRIBE_CLASS(Canvas, (Component), (), (), (order))
};

// A point of the screen in an object's own coordinates, however that is turned or scaled.
Vector2 ScreenToLocal(const Transform& transform, Vector2 screenPoint);
// The smallest upright rectangle around the object, in pixels.
Rect ScreenRect(const Transform& transform);
}  // namespace Engine
