// Resizes its rectangle to its content: the children of a Layout on the same object, or a text or picture. In
// a row its width is limited to the space that the neighbours leave; a text with a minSize then shrinks.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class FitToContent : public Component {
public:
    bool width = true, height = true;  // false: keeps this size
    Vector2 least, most;               // limits; 0: none. A text wraps at the maximum width

    bool OnArrange() override;

private:
    Vector2 WantedSize() const;
    float MaxWidthInRow() const;

    BOOST_DESCRIBE_CLASS(FitToContent, (Component), (width, height, least, most), (), ())
};
}  // namespace Engine
