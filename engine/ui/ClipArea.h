// Shows what lies below its object only as far as it is inside its rectangle. Touches end at the same edge.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Drawable.h"

namespace Engine {
class ClipArea : public DrawScope {
public:
    void Enter(DrawState& state) override;

private:
    BOOST_DESCRIBE_CLASS(ClipArea, (DrawScope), (), (), ())
};
}  // namespace Engine
