// Clips the descendants of its object to its rectangle, for drawing and for touches.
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
