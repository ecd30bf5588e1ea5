// What a monster intends in one physics step. Its movement and its weapon both have a say in it.
#pragma once
#include "engine/base/Math.h"

namespace Brisel {
struct MonsterStep {
    Engine::Vector2 now;     // where it stands
    Engine::Vector2 target;  // the hero, or where it flees to
    float way = 0;           // how far it gets in this step
    Engine::Vector2 after;   // where it will stand

    static Engine::Vector2 Towards(Engine::Vector2 from, Engine::Vector2 to, float way) {
        const float distance = Engine::Distance(from, to);
        return distance <= way ? to : from + (to - from) * (way / distance);
    }
    static bool HasArrived(Engine::Vector2 at, Engine::Vector2 end) {
        return (at - end).LengthSquared() < 1e-10f;
    }
};
}  // namespace Brisel
