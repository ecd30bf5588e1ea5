/*
 * Rebuilds the draw lists from the scene trees. Collect walks the current scene, then the
 * persistent objects; Walk passes each object's DrawState index down to its children and Add files
 * drawables under world or canvases. Sorting follows, with groups already sorted and flattened
 * while the walk returns from their subtree. Items refer to states by index because _states can
 * move its elements as it grows.
 */
#include "engine/render/DrawOrder.h"
#include "engine/core/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace Engine {
// Larger y counts as farther back, so of two items with equal layer and order, the one at y = 5 is
// drawn before the one at y = 2. The unique sequence settles ties, which std::sort alone would
// leave in unspecified order.
static bool IsBehind(const DrawOrder::Item& a, const DrawOrder::Item& b) {
    if (a.layer != b.layer) return a.layer < b.layer;
    if (a.order != b.order) return a.order < b.order;
    if (a.height != b.height) return a.height > b.height;
    return a.sequence < b.sequence;
}

DrawOrder::Role DrawOrder::RoleOf(const Component& component) {
    const auto [entry, fresh] = _roles.try_emplace(&component.Type(), NONE);
    if (!fresh) return entry->second;
    // Renderer must be tested before Drawable: it is a Drawable too, and would otherwise be cached
    // as DRAWABLE and lose its layer and order in Add.
    if (dynamic_cast<const Renderer*>(&component)) return entry->second = RENDERER;
    if (dynamic_cast<const Drawable*>(&component)) return entry->second = DRAWABLE;
    if (dynamic_cast<const DrawScope*>(&component)) return entry->second = SCOPE;
    if (dynamic_cast<const SortingGroup*>(&component)) return entry->second = GROUP;
    if (dynamic_cast<const Camera*>(&component)) return entry->second = CAMERA;
    return NONE;
}

void DrawOrder::Collect() {
    for (auto& items : _items) items.clear();
    _cameras.clear();
    // State 0 is the default state, from which both roots start.
    _states.assign(1, {});
    for (const SceneObject* root : {&App().scenes.Current().root, &App().scenes.Persistent()}) Walk(*root, 0);
    for (auto& items : _items) std::sort(items.begin(), items.end(), IsBehind);
    std::stable_sort(_cameras.begin(), _cameras.end(), [](auto* a, auto* b) { return a->depth < b->depth; });
}

void DrawOrder::Walk(const SceneObject& object, int state) {
    if (!object.IsActive()) return;
    const SortingGroup* group = nullptr;
    for (const auto& component : object.Components()) {
        const Role role = component->IsOn() ? RoleOf(*component) : NONE;
        if (role == GROUP) group = static_cast<const SortingGroup*>(component.get());
        if (role != SCOPE) continue;
        // Scopes are entered before anything is added, so they affect all drawables of this object
        // wherever they stand in the component list. Each works on a copy, so siblings and parents
        // keep their own state.
        _states.push_back(_states[static_cast<std::size_t>(state)]);
        state = static_cast<int>(_states.size()) - 1;
        static_cast<DrawScope&>(*component).Enter(_states.back());
    }
    const std::size_t first = _items[WORLD].size();
    for (const auto& component : object.Components())
        if (component->IsOn()) Add(*component, RoleOf(*component), state);
    for (const auto& child : object.Children()) Walk(*child, state);
    // Must follow the children: by now, everything from `first` on belongs to this subtree, and
    // inner groups already share one key each.
    if (group) SortGroup(first, *group);
}

void DrawOrder::Add(Component& component, Role role, int state) {
    if (role == CAMERA) _cameras.push_back(static_cast<Camera*>(&component));
    if (role != DRAWABLE && role != RENDERER) return;
    const DrawState& inherited = _states[static_cast<std::size_t>(state)];
    auto& items = _items[inherited.onCanvas ? CANVASES : WORLD];
    Item item{static_cast<Drawable*>(&component), state, 0, inherited.order, 0,
              static_cast<int>(items.size())};
    if (!inherited.onCanvas) {
        item.height = component.GetTransform().Position().y;
        const auto* renderer = role == RENDERER ? static_cast<const Renderer*>(&component) : nullptr;
        item.layer = renderer ? renderer->layer : 0;
        item.order = renderer ? renderer->order : 0;
    }
    items.push_back(item);
}

void DrawOrder::SortGroup(std::size_t first, const SortingGroup& group) {
    auto& items = _items[WORLD];
    std::sort(items.begin() + static_cast<long>(first), items.end(), IsBehind);
    const float height = group.GetTransform().Position().y;
    for (std::size_t i = first; i < items.size(); ++i) {
        Item& item = items[i];
        // The sorted position becomes the new sequence. Members at 5, 6 and 7 with heights 1, 3
        // and 2 end up as 3, 2, 1, numbered 5 to 7, and the final sort keeps them so.
        item = {item.drawable, item.state, group.layer, group.order, height, static_cast<int>(i)};
    }
}
}  // namespace Engine
