// Lets the solid colliders of an object and its descendants push other solids and be pushed. It moves the
// object in x and y and never rotates it. There is no damping. If code moves the transform, the body follows
// in the next step.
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
    // Moves the body to the target within the next step, pushing solids on its way. Keeps its velocity.
    void MovePosition(Vector2 target) { _target = target; }
    Vector2 Velocity() const;  // units per second
    void SetVelocity(Vector2 velocity);
    void AddImpulse(Vector2 impulse);  // changes the speed at once by impulse / mass
    void SetMass(float value);
    // A frozen body cannot be pushed. Its velocity is reset.
    void SetFrozen(bool frozen);

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnReturnToPool() override;

private:
    friend class Physics;
    friend class ContactFinder;
    friend Collider;
    void BeforeSimulation(float seconds);
    void AfterSimulation();
    void UpdateShape(Collider& solid);  // updates the collider's fixture to its present shape
    void Attach(Collider& solid, const b2Shape& shape);
    void Release(Collider& solid);
    void ApplyMass();

    bool kinematic = false;  // pushes others, but cannot be pushed
    float mass = 1;

    b2Body* _body = nullptr;  // owned by the physics world
    Vector2 _position;        // the transform's position when last synchronised with the body
    unsigned _version = 0;    // the transform's version at that time; 0: not synchronised
    std::optional<Vector2> _target;
    Vector2 _savedVelocity;  // restored after MovePosition

    BOOST_DESCRIBE_CLASS(RigidBody, (Component), (), (), (kinematic, mass))
};
}  // namespace Engine
