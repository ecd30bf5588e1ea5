// Stands in for the renderer and the texts until they join; whatever they define takes the place of these.
#include "engine/render/Camera.h"
#include "engine/render/DrawOrder.h"
#include "engine/core/Application.h"
#include "engine/text/Label.h"
#include "engine/templates/ComponentType.h"

// A weak definition gives way at link time to an ordinary one of the same function.
#define PENDING [[gnu::weak]]
namespace Engine {
// Rebuilds the list on each call, so the returned reference shows the items of the latest call.
// State 0 is the default from which both trees start.
PENDING const std::vector<DrawOrder::Item>& DrawOrder::Collect(Part) {
    _items.clear();
    _states.assign(1, DrawState());
    Walk(App().scenes.Current().root, 0);
    Walk(App().scenes.Kept(), 0);
    // The sort must be stable: items of equal order keep the order of the walk, parents before
    // their children.
    std::stable_sort(_items.begin(), _items.end(), [](const Item& a, const Item& b) { return a.order < b.order; });
    return _items;
}
// An inactive object hides its whole subtree. `state` is an index into _states, not a reference,
// because the vector grows during the recursion.
PENDING void DrawOrder::Walk(SceneObject& object, int state) {
    if (!object.IsActive()) return;
    // A copy, so that scopes affect this object and its descendants but not its siblings.
    DrawState own = _states[static_cast<std::size_t>(state)];
    // All scopes are entered before any drawable is collected, so the order of components on an
    // object does not matter between the two.
    for (const auto& component : object.Components())
        if (auto* scope = dynamic_cast<DrawScope*>(component.get())) scope->Enter(own);
    _states.push_back(own);
    const int index = static_cast<int>(_states.size()) - 1;
    for (const auto& component : object.Components())
        if (auto* drawable = dynamic_cast<Drawable*>(component.get()); drawable && drawable->IsOn() && own.onCanvas)
            _items.push_back({drawable, index, 0, own.order, 0, static_cast<int>(_items.size())});
    for (const auto& child : object.Children()) Walk(*child, index);
}
PENDING View Camera::GetView() const {
    return View::Orthographic(GetTransform().World(), orthographicSize, App().device.ScreenSize());
}
// A text that is set takes precedence over the term.
PENDING const std::string& Label::GetText() const { _language = 1; return text.empty() ? term : text; }
PENDING void Label::SetText(std::string_view shown) { text = shown; }
PENDING void Label::SetTerm(std::string_view name) { term = name; }
PENDING const TextLayout& Label::Layout(Vector2) const { return _layout; }
// Estimates each byte as half the font size wide. 20 bytes at size 10 are 100 long; at width 40
// that makes 3 lines and a height of 30.
PENDING Vector2 Label::PreferredSize(float width) const {
    const float length = static_cast<float>(GetText().size()) * size / 2;
    if (width <= 0 || length <= width) return {length, size};
    return {width, size * std::ceil(length / width)};
}
PENDING void Painter::DrawSprite(const Sprite&, Rect, const Affine&, const Paint&) {}
PENDING void Painter::DrawSliced(const Sprite&, Rect, const Affine&, float, const Paint&) {}
PENDING void Painter::DrawPart(const Sprite&, Rect, std::span<const Vector2>, const Affine&, const Paint&) {}
PENDING void Painter::DrawRect(Rect, Color, const Affine&) {}
PENDING void Painter::DrawText(const TextLayout&, Vector2, const Affine&, float, const Paint&) {}
}  // namespace Engine
