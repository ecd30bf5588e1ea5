// FollowTarget keeps a screen element over an object in the world. TransformFollower copies position and
// rotation of another object.
#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"

namespace VelmorGames::Utility {
class FollowTarget : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> targetObject;
    Engine::Ref<Engine::Camera> targetCamera;  // the camera that shows the target
    Engine::Vector2 offset;                    // canvas units

    void OnStart() override;
    void OnFrame() override;

private:
    Engine::Ref<Engine::Canvas> _canvas;

    BOOST_DESCRIBE_CLASS(FollowTarget, (Engine::Component), (targetObject, targetCamera, offset), (), ())
};

class TransformFollower : public Engine::Component {
public:
    struct Axis {
        bool X = true, Y = true, Z = true;
        BOOST_DESCRIBE_CLASS(Axis, (), (X, Y, Z), (), ())
    };
    Engine::Ref<Engine::SceneObject> Target;
    Engine::Vector3 OffsetPosition;  // added in each frame, also on axes that do not follow
    Axis PositionAxis;               // which coordinates come from the target
    bool LookAt = false;             // faces the target instead of copying its rotation

    void OnFrame() override { Refresh(); }
    void Refresh();

    BOOST_DESCRIBE_CLASS(TransformFollower, (Engine::Component),
                         (Target, OffsetPosition, PositionAxis, LookAt), (), ())
};
}  // namespace VelmorGames::Utility
