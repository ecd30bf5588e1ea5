// Makes the solid colliders of an object and of those below it push other solids, and be pushed. It moves the
// object in the flat field and never turns it; nothing slows it down by itself. A place that code gives to
// the transform counts from the next step.
#pragma once
#include <optional>
#include "engine/core/Component.h"
#include "engine/physics/Outline.h"

class b2Body;
class b2Shape;

namespace Engine {
class Collider;

class RigidBody : public Component {
public:
    // During the next simulation it travels to that point, pushing on its way, and keeps no speed of it.
    void MovePosition(Vector2 target) { _target = target; }
    Vector2 Velocity() const;  // units per second
    void SetVelocity(Vector2 velocity);
    void AddImpulse(Vector2 impulse);  // changes the speed at once by impulse / mass
    void SetMass(float value);
    // Frozen, it stands still like a wall and forgets its speed.
    void SetFrozen(bool frozen);

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnPark() override;

private:
    friend class Physics;
    friend class ContactFinder;
    friend Collider;
    void BeforeSimulation(float seconds);
    void AfterSimulation();
    void Fit(Collider& solid);  // gives it the shape that the collider has now
    void Attach(Collider& solid, const b2Shape& shape);
    void Release(Collider& solid);
    void ApplyMass();

    bool kinematic = false;  // pushes others and is held up by nobody
    float mass = 1;

    b2Body* _body = nullptr;  // owned by the physics world
    Vector2 _place;           // the transform's, when last compared with the body
    unsigned _version = 0;    // of the transform at that time
    std::optional<Vector2> _target;
    Vector2 _keptVelocity;  // while it travels

    BOOST_DESCRIBE_CLASS(RigidBody, (Component), (), (), (kinematic, mass))
};
}  // namespace Engine
