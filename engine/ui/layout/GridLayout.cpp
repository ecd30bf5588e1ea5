/*
 * Sizes and places equal cells from the upper left, going down as y decreases. OnArrange and
 * ContentSize both take the column count from Columns, so the size and the placement agree.
 */
#include "engine/ui/layout/GridLayout.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(GridLayout)

int GridLayout::Columns() const {
    if (columns > 0) return columns;
    // Columns have one gap fewer than cells, so one spacing is added. With 320 of room, cells of
    // 100 and gaps of 10, 330.01 / 110 gives 3.
    const float room = GetTransform().Size().x - PaddingSize().x + spacing.x + 0.01f;
    return std::max(1, static_cast<int>(room / std::max(1.0f, cellSize.x + spacing.x)));
}

Vector2 GridLayout::ContentSize() const {
    const int count = static_cast<int>(Items().size()), perRow = Columns();
    if (!count) return PaddingSize();
    // Rounds up: 7 items at 3 per row need 3 rows.
    const int rows = (count + perRow - 1) / perRow;
    const Vector2 cells{static_cast<float>(std::min(count, perRow)), static_cast<float>(rows)};
    return cells * (cellSize + spacing) - spacing + PaddingSize();
}

bool GridLayout::OnArrange() {
    const Vector2 size = GetTransform().Size(), spare = size - ContentSize();
    const Vector2 upperLeft{padding.min.x + spare.x * align.x,
                            size.y - padding.max.y - spare.y * (1 - align.y)};
    const int perRow = Columns();
    bool changed = false;
    int index = 0;
    for (const Item& item : Items()) {
        const Vector2 step = cellSize + spacing;
        const Vector2 at{upperLeft.x + static_cast<float>(index % perRow) * step.x,
                         upperLeft.y - static_cast<float>(index / perRow) * step.y - cellSize.y};
        changed |= Place(*item.transform, {at, at + cellSize});
        ++index;
    }
    return changed;
}
}  // namespace Engine
