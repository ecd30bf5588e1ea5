// Turns the x axis of a parent of muzzles towards a target. For a target on the left, the parent is mirrored
// instead of turned over, so that its upper side stays up.
#pragma once
#include "engine/core/Transform.h"

namespace Brisel {
inline void AimMirrored(Engine::Transform& muzzles, Engine::Vector3 target) {
    const Engine::Vector3 place = muzzles.Position();
    const Engine::Vector3 direction = (target - place).Normalized();
    if (direction.LengthSquared() == 0) return;
    muzzles.SetEulerAngles({0, place.x < target.x ? 0.0f : 180.0f, std::asin(direction.y) / Engine::RADIANS});
}
}  // namespace Brisel
