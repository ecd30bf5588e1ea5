// One physics step: bodies take over what code has done to their transforms, the solids push one another
// apart (Box2D), the transforms follow, and then everybody hears whom he touches. There is no gravity.
#pragma once
#include "engine/core/Application.h"
#include "engine/physics/CollisionLayers.h"
#include "engine/physics/ContactFinder.h"

class b2World;

namespace Engine {
class RigidBody;

class Physics : public Module {
public:
    Physics();
    ~Physics() override;
    void OnSimulate() override;

    // Colliders that are switched on and lie at least partly inside, oldest first.
    std::vector<Collider*> FindInCircle(Vector2 center, float radius) const {
        return _contacts.FindInCircle(center, radius);
    }

    CollisionLayers layers;

private:
    friend Collider;
    friend RigidBody;
    class Filter;
    b2World& World() { return *_world; }
    void MakeRoom();

    ContactFinder _contacts{layers};
    std::vector<RigidBody*> _bodies;  // switched on
    std::unique_ptr<Filter> _filter;
    std::unique_ptr<b2World> _world;
};
}  // namespace Engine
