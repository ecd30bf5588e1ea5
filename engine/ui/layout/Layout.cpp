/*
 * Holds what the layouts share: choosing the children that take part, and moving one child to an
 * area without reporting a change when it is already there.
 */
#include "engine/ui/layout/Layout.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(LayoutElement)

boost::container::small_vector<Layout::Item, 16> Layout::Items() const {
    boost::container::small_vector<Item, 16> items;
    for (const auto& child : Owner().Children()) {
        if (!child->IsActiveSelf() || !child->transform.IsRect()) continue;
        const auto* element = child->Get<LayoutElement>();
        if (!element || !element->isIgnored) items.push_back({&child->transform, element});
    }
    return items;
}

float Layout::MaxWidthOf(const Transform&) const { return INFINITY; }

bool Layout::Place(Transform& child, Rect area) {
    // The position is that of the pivot, not of the corner: an area from 10 to 110 with a pivot of
    // 0.5 gives 60.
    const Vector2 size = area.Size(), at = area.min + child.Pivot() * size;
    const auto isNear = [](Vector2 a, Vector2 b) { return (a - b).LengthSquared() < 1e-4f; };
    // Without this check each pass would report a change, and arranging would not settle.
    if (child.AnchorMin() == Vector2() && child.AnchorMax() == Vector2() && isNear(child.SizeDelta(), size) &&
        isNear(child.AnchoredPosition(), at))
        return false;
    child.SetAnchors({0, 0}, {0, 0});
    child.SetSizeDelta(size);
    child.SetAnchoredPosition(at);
    return true;
}
}  // namespace Engine
