// The root of a screen's user interface. The outermost canvas of a tree covers the whole screen. Canvases
// inside it are parts of the same screen that can have a drawing order of their own.
//
// A canvas is either flat on the screen, where world coordinates are pixels, or in front of a camera, which
// then also shows figures on it. All canvases of a camera share its world coordinates.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawable.h"

namespace Engine {
class Canvas : public DrawScope {
public:
    Ref<Camera> camera;  // must be orthographic; used only on the outermost canvas

    // Canvases with a higher order are in front, also for touches. By default a canvas inherits the order of
    // the one around it, and equal orders are drawn in the order of the hierarchy.
    void SetOrder(int value) { order = value; }
    bool HasOwnOrder() const { return order != INHERITED; }
    int Order() const;  // its own order, or the inherited one, or 0

    const Canvas& Outermost() const;
    static Canvas* OutermostAbove(const SceneObject& object);  // ignores inactive ones; may be null
    float ScaleFactor() const;                                 // pixels per unit
    View GetView() const;
    void Fit();  // resizes an outermost canvas to the screen

    void Enter(DrawState& state) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    static constexpr int INHERITED = -1 << 30;
    int order = INHERITED;

    BOOST_DESCRIBE_CLASS(Canvas, (DrawScope), (camera), (), (order))
};

// Converts a point of the screen to the local coordinates of an object on a canvas. Returns nullopt if the
// object is seen edge-on.
std::optional<Vector2> ScreenToLocal(const SceneObject& object, Vector2 screenPoint);
}  // namespace Engine
