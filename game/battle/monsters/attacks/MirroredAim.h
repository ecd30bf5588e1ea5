// Points the x axis of something that holds muzzles at a place. To the left it is mirrored, not turned over,
// so that what is above stays above.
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
