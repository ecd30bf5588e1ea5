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

// Kinds that write the same thing have a bit in common: the newer tween replaces the older.
unsigned ValuesOf(TweenKind kind);
TweenNumbers ReadValue(TweenKind kind, SceneObject& object);
void WriteValue(TweenKind kind, SceneObject& object, const TweenNumbers& numbers);
// Where a tween to `wanted` ends. An angle takes the short way round, but one of 360 degrees or more is never
// shortened.
TweenNumbers GoalOf(TweenKind kind, const TweenNumbers& from, const TweenNumbers& wanted, bool isRelative);
TweenNumbers Between(const TweenNumbers& from, const TweenNumbers& to, float part);

// In templates: "1.2 1.2", "90" or "#FF5D47".
struct TweenGoal {
    TweenNumbers numbers{};
    bool isSet = false;
};
void ReadField(TweenGoal& goal, const std::string& text, FieldReader& reader);
}  // namespace Engine
