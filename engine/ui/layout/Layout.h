// Arranges the children of its object inside its rectangle: in a row, in a column or in a grid. Children keep
// their own size unless they have a LayoutElement.
#pragma once
#include <boost/container/small_vector.hpp>
#include "engine/core/SceneObject.h"

namespace Engine {
// Settings of a child for the Layout of its parent.
class LayoutElement : public Component {
public:
    Vector2 preferredSize;  // 0 keeps the present width or height
    float grow = 0;         // its share of the remaining space along the line
    bool isIgnored = false;

private:
    BOOST_DESCRIBE_CLASS(LayoutElement, (Component), (preferredSize, grow, isIgnored), (), ())
};

class Layout : public Component {
public:
    Rect padding;               // left, bottom, right, top
    Vector2 align{0.5f, 0.5f};  // alignment of the children: 0 1 is the upper left corner

    virtual Vector2 ContentSize() const = 0;  // of all children, including padding
    // Maximum width of a child; infinite if it is not limited.
    virtual float MaxWidthOf(const Transform& child) const;

protected:
    struct Item {
        Transform* transform;
        const LayoutElement* element;  // may be null
    };
    boost::container::small_vector<Item, 16> Items() const;  // the children that take part
    static bool Place(Transform& child, Rect area);
    Vector2 PaddingSize() const { return padding.min + padding.max; }

private:
    BOOST_DESCRIBE_CLASS(Layout, (Component), (padding, align), (), ())
};
}  // namespace Engine
