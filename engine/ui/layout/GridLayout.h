// Arranges children in cells of equal size, row by row from the top left.
#pragma once
#include "engine/ui/layout/Layout.h"

namespace Engine {
class GridLayout : public Layout {
public:
    Vector2 cellSize{100, 100}, spacing;
    int columns = 0;  // 0: as many as fit

    bool OnArrange() override;
    Vector2 ContentSize() const override;

private:
    int Columns() const;

    BOOST_DESCRIBE_CLASS(GridLayout, (Layout), (cellSize, spacing, columns), (), ())
};
}  // namespace Engine
