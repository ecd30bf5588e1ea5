// The planned movement of a monster in one physics step, set by MonsterMovement and MonsterWeaponAction.
#pragma once
#include "engine/base/Math.h"

namespace Brisel {
struct MonsterStep {
    Engine::Vector2 now;     // current position
    Engine::Vector2 target;  // the hero, or the point to which it escapes
    float way = 0;           // distance that it can move in this step
    Engine::Vector2 after;   // position after this step

    static Engine::Vector2 Towards(Engine::Vector2 from, Engine::Vector2 to, float way) {
        const float distance = Engine::Distance(from, to);
        return distance <= way ? to : from + (to - from) * (way / distance);
    }
    static bool HasArrived(Engine::Vector2 at, Engine::Vector2 end) {
        return (at - end).LengthSquared() < 1e-10f;
    }
};
}  // namespace Brisel
