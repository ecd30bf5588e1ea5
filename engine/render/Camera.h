// A camera, looking along its own z axis. The battle uses a perspective camera; a second, orthographic one
// shows the canvases of the screens (drawsWorld="false"). Enabled cameras draw in order of depth. Coordinate
// conversions (View) also work headless and while the camera is disabled.
#pragma once
#include "engine/core/Component.h"
#include "engine/render/View.h"

namespace Engine {
class Camera : public Component {
public:
    float fieldOfView = 60;  // degrees from the lower to the upper edge
    bool orthographic = false;
    float orthographicSize = 5;  // world units from the centre to the upper edge
    bool drawsWorld = true;
    int depth = 0;
    Color background = INK;

    View GetView() const;

private:
    BOOST_DESCRIBE_CLASS(Camera, (Component),
                         (fieldOfView, orthographic, orthographicSize, drawsWorld, depth, background), (), ())
};
}  // namespace Engine
