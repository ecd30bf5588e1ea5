// The values of objects that tweens can move, as up to four numbers each.
#pragma once
#include <array>
#include "engine/core/SceneObject.h"

namespace Engine {
class FieldReader;

BOOST_DEFINE_ENUM_CLASS(TweenKind,
                        Position,       // in the world
                        LocalPosition,  // of a rectangle: anchored
                        LocalX, LocalY,
                        Rotation,  // local, degrees
                        Turn,      // about z alone
                        Scale, ScaleX, ScaleY, Color, Opacity)

using TweenNumbers = std::array<float, 4>;

// A bit mask of the values that the kind changes. A new tween replaces older ones with a common bit.
unsigned ValuesOf(TweenKind kind);
TweenNumbers ReadValue(TweenKind kind, SceneObject& object);
void WriteValue(TweenKind kind, SceneObject& object, const TweenNumbers& numbers);
// Final value of a tween to `wanted`. Angles below 360 degrees take the short way round unless relative.
TweenNumbers GoalOf(TweenKind kind, const TweenNumbers& from, const TweenNumbers& wanted, bool isRelative);
TweenNumbers Between(const TweenNumbers& from, const TweenNumbers& to, float progress);

// In templates: "1.2 1.2", "90" or "#FF5D47".
struct TweenGoal {
    TweenNumbers numbers{};
    bool isSet = false;
};
void ReadField(TweenGoal& goal, const std::string& text, FieldReader& reader);
}  // namespace Engine
