// Shows what lies below its object only as far as it is inside its rectangle. Touches end at the same edge.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class ClipArea : public Component {
    BOOST_DESCRIBE_CLASS(ClipArea, (Component), (), (), ())
};
}  // namespace Engine
