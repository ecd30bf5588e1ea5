// Curves in space: GetPath(0) is the start, GetPath(1) the end.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
// A cubic Bezier curve. The points are read once, in OnCreate.
class BezierCurve : public Engine::Component {
public:
    Engine::Vector3 GetPath(float t) const;
    void OnCreate() override;

private:
    Engine::Ref<Engine::SceneObject> startPoint, controlPointStart, controlPointEnd, endPoint;
    Engine::Vector3 A, B, C, D;

    BOOST_DESCRIBE_CLASS(BezierCurve, (Engine::Component), (), (),
                         (startPoint, controlPointStart, controlPointEnd, endPoint, A, B, C, D))
};

// A smooth curve from the second point through all others to the last, at their current positions.
class CatmullRomSpline : public Engine::Component {
public:
    Engine::Vector3 GetPath(float t) const;

private:
    Engine::Vector3 Point(int index) const;
    int Wrap(int index) const;

    std::vector<Engine::Ref<Engine::SceneObject>> controlPointsList;

    BOOST_DESCRIBE_CLASS(CatmullRomSpline, (Engine::Component), (), (), (controlPointsList))
};
}  // namespace VelmorGames::Utility
