// Ways through space: GetPath(0) is where they begin, GetPath(1) where they end.
// For games to come.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
// From one point to another, bent by two more. The points are read once, when the curve is created.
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

// Smoothly from the second point through all others to the last, wherever they are now.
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
