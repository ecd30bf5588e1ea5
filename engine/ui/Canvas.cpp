#include "engine/ui/Canvas.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Canvases.h"
#include "engine/ui/input/Pointers.h"

namespace Engine {
ENGINE_COMPONENT(Canvas)

void Canvas::OnEnable() {
    App().Get<Pointers>();  // from now on there is something to touch
    App().Get<Canvases>().Add(*this);
    Fit();
}

void Canvas::OnDisable() { App().Get<Canvases>().Remove(*this); }

int Canvas::Order() const {
    if (HasOwnOrder()) return order;
    const SceneObject* parent = Owner().Parent();
    const Canvas* around = parent ? parent->GetAbove<Canvas>() : nullptr;
    return around ? around->Order() : 0;
}

Canvas& Canvas::Outermost() {
    Canvas* outermost = this;
    for (SceneObject* above = &Owner(); above; above = above->Parent())
        if (Canvas* canvas = above->Get<Canvas>()) outermost = canvas;
    return *outermost;
}

float Canvas::ScaleFactor() const { return const_cast<Canvas*>(this)->Outermost().GetTransform().LocalScale().x; }

void Canvas::Fit() {
    const Vector2 screen = App().device.ScreenSize();
    if (screen.x <= 0 || screen.y <= 0 || &Outermost() != this) return;  // minimised: everything stays as it was
    const auto* scaler = Owner().Get<CanvasScaler>();
    const float scale = scaler ? scaler->ScaleFor(screen) : 1;
    Transform& transform = GetTransform();
    transform.MakeRect();
    if (transform.Size() == screen / scale && transform.LocalScale().x == scale) return;
    transform.SetLocalScale(Vector3(scale, scale, scale));
    transform.SetSize(screen / scale);
    transform.SetPosition(Vector3(transform.Pivot() * screen));
}

Vector2 ScreenToLocal(const Transform& transform, Vector2 screenPoint) {
    const Affine& world = transform.World();
    const Vector2 x = world.x.XY(), y = world.y.XY(), at = screenPoint - world.at.XY();
    const float area = x.x * y.y - x.y * y.x;
    if (std::abs(area) < 1e-12f) return {INFINITY, INFINITY};  // seen from its edge: nothing can be hit
    return {(at.x * y.y - at.y * y.x) / area, (x.x * at.y - x.y * at.x) / area};
}

Rect ScreenRect(const Transform& transform) {
    const Rect own = transform.LocalRect();
    Rect around{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
    for (const Vector2 corner : {own.min, own.max, Vector2{own.min.x, own.max.y}, Vector2{own.max.x, own.min.y}}) {
        const Vector2 point = transform.ToWorld(corner).XY();
        around.min = {std::min(around.min.x, point.x), std::min(around.min.y, point.y)};
        around.max = {std::max(around.max.x, point.x), std::max(around.max.y, point.y)};
    }
    return around;
}
}  // namespace Engine
