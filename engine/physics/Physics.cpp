/*
 * Owns the Box2D world and runs the simulation step for the enabled bodies. The order in
 * OnSimulate matters: UpdateSolids builds fixtures relative to body positions, which
 * BeforeSimulation has to set first, and the contact search needs the transforms that
 * AfterSimulation writes. Filter makes solids follow the same layer rules as triggers.
 */
#include "engine/physics/Physics.h"
#include <box2d/box2d.h>
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"

namespace Engine {
namespace {
constexpr int VELOCITY_ROUNDS = 8, POSITION_ROUNDS = 3;  // as Box2D recommends
}

class Physics::Filter : public b2ContactFilter {
public:
    explicit Filter(ContactFinder& contacts) : _contacts(contacts) {}
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return _contacts.CanTouch(*ColliderOf(a), *ColliderOf(b));
    }

private:
    static Collider* ColliderOf(b2Fixture* fixture) {
        // RigidBody::Attach stores the collider's address in each fixture it creates.
        return reinterpret_cast<Collider*>(fixture->GetUserData().pointer);
    }
    ContactFinder& _contacts;
};

Physics::Physics()
    : Module(PHYSICS),
      _filter(std::make_unique<Filter>(_contacts)),
      _world(std::make_unique<b2World>(b2Vec2(0, 0))) {
    _world->SetContactFilter(_filter.get());
    // Saves time: only solids that move further than their own size in one step could pass through others.
    _world->SetContinuousPhysics(false);
}

Physics::~Physics() = default;

void Physics::OnSimulate() {
    const auto seconds = static_cast<float>(App().time.step);
    for (RigidBody* body : _bodies) body->BeforeSimulation(seconds);
    _contacts.UpdateSolids();
    if (!_bodies.empty()) _world->Step(seconds, VELOCITY_ROUNDS, POSITION_ROUNDS);
    for (RigidBody* body : _bodies) body->AfterSimulation();
    _contacts.Update();
}
}  // namespace Engine
