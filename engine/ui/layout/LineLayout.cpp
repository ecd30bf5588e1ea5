/*
 * Places children one after another along a line, with the same code for rows and columns: Along
 * and Across pick the axis. SizeOf gives the size before growth, ContentSize adds these up, and
 * OnArrange hands out what the rectangle has left.
 */
#include "engine/ui/layout/LineLayout.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/layout/FitToContent.h"

namespace Engine {
ENGINE_COMPONENT(Row)
ENGINE_COMPONENT(Column)

Vector2 LineLayout::SizeOf(const Transform& item, const LayoutElement* element) const {
    Vector2 size = item.Size();
    if (!element) return size;
    if (element->preferredSize.x > 0) size.x = element->preferredSize.x;
    if (element->preferredSize.y > 0) size.y = element->preferredSize.y;
    // A growing child counts only with its preferred length, even if that is 0. Its present size
    // already includes growth from an earlier pass and would be counted again.
    if (element->grow > 0) (_isRow ? size.x : size.y) = Along(element->preferredSize);
    return size;
}

Vector2 LineLayout::ContentSize() const {
    float length = 0, thickness = 0;
    const auto items = Items();
    for (const auto& [item, element] : items) {
        const Vector2 size = SizeOf(*item, element);
        length += Along(size);
        thickness = std::max(thickness, Across(size));
    }
    if (!items.empty()) length += spacing * static_cast<float>(items.size() - 1);
    return (_isRow ? Vector2{length, thickness} : Vector2{thickness, length}) + PaddingSize();
}

float LineLayout::MaxWidthOf(const Transform& child) const {
    const auto* fit = Owner().Get<FitToContent>();
    // A row that fits its own width to its children cannot limit them by that width.
    if (!_isRow || (fit && fit->width)) return INFINITY;
    // The child's own width plus what is left over: a row of 300 with content of 280 lets a child
    // of 120 reach 140.
    return GetTransform().Size().x - ContentSize().x + SizeOf(child, child.Owner().Get<LayoutElement>()).x;
}

bool LineLayout::OnArrange() {
    const auto items = Items();
    const Vector2 room = GetTransform().Size() - PaddingSize();
    const float spare = Along(GetTransform().Size() - ContentSize());
    float shares = 0;
    for (const Item& item : items)
        if (item.element) shares += item.element->grow;

    // Start at the left or the top, after the part of the remaining space that `align` puts there.
    float at = shares > 0 ? 0 : spare * (_isRow ? align.x : 1 - align.y);
    bool changed = false;
    for (const auto& [item, element] : items) {
        Vector2 size = SizeOf(*item, element);
        // Growth is in proportion: 60 spare with grow 1 and 2 gives 20 and 40. Negative spare
        // shrinks nothing.
        if (element && element->grow > 0)
            (_isRow ? size.x : size.y) += std::max(0.0f, spare) * element->grow / shares;
        if (stretch) (_isRow ? size.y : size.x) = Across(room);
        const float side = (Across(room) - Across(size)) * (_isRow ? align.y : align.x);
        const Vector2 corner = _isRow ? Vector2{at, side} : Vector2{side, room.y - at - size.y};
        changed |= Place(*item, {padding.min + corner, padding.min + corner + size});
        at += Along(size) + spacing;
    }
    return changed;
}
}  // namespace Engine
