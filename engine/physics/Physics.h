// A physics step: copies changed transforms to the bodies, simulates the solids (Box2D), copies the result
// back to the transforms, then calls the contact callbacks. There is no gravity.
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

    CollisionLayers layers;

private:
    friend Collider;
    friend RigidBody;
    class Filter;
    b2World& World() { return *_world; }

    ContactFinder _contacts{layers};
    std::vector<RigidBody*> _bodies;  // enabled ones
    std::unique_ptr<Filter> _filter;
    std::unique_ptr<b2World> _world;
};
}  // namespace Engine
