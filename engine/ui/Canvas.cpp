/*
 * Ties a tree of interface objects to the screen. An enabled canvas registers with Canvases, whose
 * UpdateLayout calls Fit on the outermost ones before their contents are arranged. View and scale
 * come from the outermost active canvas, so nested ones share them and differ only in their order.
 * ScreenToLocal goes through the same view to turn a pixel into a point on an object.
 */
#include "engine/ui/Canvas.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvases.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/input/Pointers.h"

namespace Engine {
ENGINE_COMPONENT(Canvas)

void Canvas::OnEnable() {
    App().Get<Pointers>();  // starts touch handling
    App().Get<Canvases>().Add(*this);
    Fit();
}

void Canvas::OnDisable() { App().Get<Canvases>().Remove(*this); }

int Canvas::Order() const {
    if (HasOwnOrder()) return order;
    // The search starts at the parent, so that the canvas does not find itself.
    const SceneObject* parent = Owner().Parent();
    const Canvas* around = parent ? parent->GetAbove<Canvas>() : nullptr;
    return around ? around->Order() : 0;
}

Canvas* Canvas::OutermostAbove(const SceneObject& object) {
    Canvas* outermost = nullptr;
    // Climbs to the root instead of stopping at the first canvas; the last one found is the
    // outermost.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (Canvas* canvas = above->IsActive() ? above->Get<Canvas>() : nullptr) outermost = canvas;
    return outermost;
}

const Canvas& Canvas::Outermost() const {
    const Canvas* outermost = OutermostAbove(Owner());
    return outermost ? *outermost : *this;
}

View Canvas::GetView() const {
    const Camera* eye = Outermost().camera.Get();
    return eye ? eye->GetView() : View::Flat(App().device.ScreenSize());
}

float Canvas::ScaleFactor() const {
    const Canvas& outermost = Outermost();
    const Vector2 screen = App().device.ScreenSize(), size = outermost.GetTransform().Size();
    // The check avoids a division by zero before the canvas has a size, and a scale of 0 while the
    // screen has none.
    return size.x > 0 && screen.x > 0 ? screen.x / size.x : 1;
}

void Canvas::Fit() {
    const Vector2 screen = App().device.ScreenSize();
    if (screen.x <= 0 || screen.y <= 0 || &Outermost() != this) return;  // minimised: keep the size
    const auto* scaler = Owner().Get<CanvasScaler>();
    const float pixelsPerUnit = scaler ? scaler->ScaleFor(screen) : 1;
    const Vector2 size = screen / pixelsPerUnit;
    Transform& transform = GetTransform();
    transform.MakeRect();
    // Keeps the canvas centred for any pivot: with pivot (0, 0) and a size of 1080 by 1920 this is
    // (-540, -960), the way from the centre to the lower left corner.
    const Vector2 fromCenter = (transform.Pivot() - Vector2{0.5f, 0.5f}) * size;
    float scale = pixelsPerUnit;
    Vector3 position = screen / 2 + fromCenter * scale;
    if (camera) {
        constexpr float DISTANCE = 10;  // of the canvas from its camera
        // orthographicSize is half the visible height, so a canvas 1920 high before a camera of
        // size 5 gets a scale of 10 / 1920.
        scale = 2 * camera->orthographicSize / size.y;
        position = camera->GetTransform().ToWorld({fromCenter * scale, DISTANCE});
        if (transform.Rotation() != camera->GetTransform().Rotation())
            transform.SetRotation(camera->GetTransform().Rotation());
    }
    if (transform.LocalScale().x != scale) transform.SetLocalScale(Vector3(scale, scale, scale));
    if (transform.Size() != size) transform.SetSize(size);
    if (transform.Position() != position) transform.SetPosition(position);
}

void Canvas::Enter(DrawState& state) {
    // Only the first canvas on the way down sets the view; those inside it draw with the same one.
    if (!state.onCanvas) state.view = GetView();
    state.onCanvas = true;
    if (!HasOwnOrder()) return;
    state.order = order;
    state.clip = DrawState().clip;  // a canvas with its own order is not clipped by a ClipArea around it
}

std::optional<Vector2> ScreenToLocal(const SceneObject& object, Vector2 screenPoint) {
    const Canvas* canvas = Canvas::OutermostAbove(object);
    const View view = canvas ? canvas->GetView() : View::Flat(App().device.ScreenSize());
    const Affine& world = object.transform.World();
    const Vector2 local = view.ToPlane(world, screenPoint);
    // Projects the result back to the screen; if it misses the given point by more than a pixel,
    // it is of no use.
    if (Distance(view.PlaneOf(world).ToPixel(local), screenPoint) > 1) return {};
    return local;
}
}  // namespace Engine
