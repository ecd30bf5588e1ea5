// Makes its rectangle as large as what it holds: the children of a layout on the same object, or a text or
// picture. In a row it takes no more than the room that its neighbours leave; a text with a minSize then
// shrinks.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class FitToContent : public Component {
public:
    bool width = true, height = true;  // which sides follow the content
    Vector2 least, most;               // limits; 0 is none. A text wraps at the widest

    bool OnArrange() override;

private:
    Vector2 WantedSize() const;
    float WidestInRow() const;

    BOOST_DESCRIBE_CLASS(FitToContent, (Component), (width, height, least, most), (), ())
};
}  // namespace Engine
