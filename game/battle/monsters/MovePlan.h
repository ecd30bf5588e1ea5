// The planned movement of a monster in one physics step, set by MonsterMovement and MonsterWeaponAction.
#pragma once
#include "engine/base/Math.h"

namespace Brisel {
struct MovePlan {
    Engine::Vector2 position;
    Engine::Vector2 target;  // the hero, or the point to which it escapes
    float maxDistance = 0;
    Engine::Vector2 nextPosition;

    static Engine::Vector2 Towards(Engine::Vector2 from, Engine::Vector2 to, float maxDistance) {
        const float distance = Engine::Distance(from, to);
        return distance <= maxDistance ? to : from + (to - from) * (maxDistance / distance);
    }
    static bool HasArrived(Engine::Vector2 at, Engine::Vector2 end) {
        return (at - end).LengthSquared() < 1e-10f;
    }
};
}  // namespace Brisel
