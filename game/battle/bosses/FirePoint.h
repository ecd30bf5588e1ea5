// Positions the muzzles of a boss and their aim points.
#pragma once
#include "engine/core/SceneObject.h"
#include "game/battle/weapons/bullets/Projectile_PosAndTarget.h"

namespace Brisel {
// Both positions are relative to the parent of the muzzle. The aim point is a child of the muzzle.
inline void PlaceFirePoint(Projectile_PosAndTarget& point, Engine::Vector3 muzzle, Engine::Vector3 target) {
    point.GetTransform().SetLocalPosition(muzzle);
    point.target->transform.SetLocalPosition(target - muzzle);
}

inline void PlaceOnRay(Projectile_PosAndTarget& point, float degrees, float muzzleRadius,
                       float targetRadius) {
    const Engine::Vector3 ray(std::cos(degrees * Engine::RADIANS), std::sin(degrees * Engine::RADIANS));
    PlaceFirePoint(point, ray * muzzleRadius, ray * targetRadius);
}
}  // namespace Brisel
