// Places the children of its object inside its rectangle: in a row, in a column or in a grid. Children keep
// their own size unless a LayoutElement on them says otherwise.
#pragma once
#include <boost/container/small_vector.hpp>
#include "engine/core/SceneObject.h"

namespace Engine {
// What a child wants from the layout around it.
class LayoutElement : public Component {
public:
    Vector2 preferredSize;  // 0 keeps the present width or height
    float grow = 0;         // its share of the room that is left along the line
    bool isIgnored = false;

private:
    BOOST_DESCRIBE_CLASS(LayoutElement, (Component), (preferredSize, grow, isIgnored), (), ())
};

class Layout : public Component {
public:
    Rect padding;               // left, bottom, right, top
    Vector2 align{0.5f, 0.5f};  // where the children gather: 0 1 is the upper left corner

    virtual Vector2 ContentSize() const = 0;  // that all children fill, with padding
    // The widest it can be; infinite where others give way.
    virtual float RoomFor(const Transform& child) const;

protected:
    using Line = boost::container::small_vector<Transform*, 16>;
    Line Items() const;  // the children that take part
    static bool Place(Transform& child, Rect place);
    Vector2 PaddingSize() const { return padding.min + padding.max; }

private:
    BOOST_DESCRIBE_CLASS(Layout, (Component), (padding, align), (), ())
};
}  // namespace Engine
