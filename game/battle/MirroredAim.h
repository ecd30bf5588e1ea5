// Turns the x axis of a weapon or of the parent of muzzles towards a target. For a target on the left, it is
// mirrored instead of turned over, so that its upper side stays up.
#pragma once
#include "engine/core/Transform.h"

namespace Brisel {
inline void AimMirrored(Engine::Transform& weapon, Engine::Vector3 target) {
    const Engine::Vector3 direction = (target - weapon.Position()).Normalized();
    if (direction == Engine::Vector3()) return;
    weapon.SetEulerAngles({0, direction.x > 0 ? 0.0f : 180, std::asin(direction.y) / Engine::RADIANS});
}
}  // namespace Brisel
