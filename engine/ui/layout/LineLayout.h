// Arranges children in a row from left to right, or in a column from top to bottom.
#pragma once
#include "engine/ui/layout/Layout.h"

namespace Engine {
class LineLayout : public Layout {
public:
    float spacing = 0;
    bool stretch = false;  // resizes children across the line to its full width or height

    bool OnArrange() override;
    Vector2 ContentSize() const override;
    float MaxWidthOf(const Transform& child) const override;

protected:
    explicit LineLayout(bool isRow) : _isRow(isRow) {}

private:
    Vector2 SizeOf(const Transform& item, const LayoutElement* element) const;
    float Along(Vector2 size) const { return _isRow ? size.x : size.y; }
    float Across(Vector2 size) const { return _isRow ? size.y : size.x; }
    const bool _isRow;

    BOOST_DESCRIBE_CLASS(LineLayout, (Layout), (spacing, stretch), (), ())
};

class Row : public LineLayout {
public:
    Row() : LineLayout(true) {}

private:
    BOOST_DESCRIBE_CLASS(Row, (LineLayout), (), (), ())
};

class Column : public LineLayout {
public:
    Column() : LineLayout(false) {}

private:
    BOOST_DESCRIBE_CLASS(Column, (LineLayout), (), (), ())
};
}  // namespace Engine
