// The sheet on which a screen lies. The outermost canvas of a tree covers the whole picture; the canvases
// inside it are parts of the same screen that may be put in front or behind by an order of their own.
//
// It lies either flat on the screen, where places in the world are pixels, or in front of a camera, which
// then also sees the figures that stand on it. All canvases of one camera share its world, so their places
// agree.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawable.h"

namespace Engine {
class Canvas : public DrawScope {
public:
    Ref<Camera> camera;  // only the outermost canvas is asked. An orthographic one

    // Canvases lie on each other in the order of the hierarchy, unless one has an order of its own: then the
    // higher one lies in front. Touches follow the same order.
    void SetOrder(int value) { order = value; }
    bool HasOwnOrder() const { return order != INHERITED; }
    int Order() const;  // its own, or that of the canvas around it, or 0

    const Canvas& Outermost() const;
    static Canvas* OutermostAbove(const SceneObject& object);  // of the active ones; null if there is none
    float ScaleFactor() const;                                 // pixels per unit
    View GetView() const;
    void Fit();  // the outermost one takes the size of the screen

    void Enter(DrawState& state) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    static constexpr int INHERITED = -1 << 30;
    int order = INHERITED;

    BOOST_DESCRIBE_CLASS(Canvas, (DrawScope), (camera), (), (order))
};

// The point of the screen in the object's own coordinates, through the canvas on which it lies. Nothing if
// the object is seen from its edge.
std::optional<Vector2> ScreenToLocal(const SceneObject& object, Vector2 screenPoint);
}  // namespace Engine
