// An area in the x-y plane that detects contacts with other colliders. It is scaled, rotated and mirrored
// with its object. A trigger only reports contacts (Contact.h). A solid collider also pushes other solids
// apart, if its object or an ancestor has a RigidBody. Changes to shape and trigger take effect in the next
// step. Disabling a collider calls OnContactExit for its contacts immediately. Colliders of the same body
// never touch.
#pragma once
#include "engine/core/Component.h"
#include "engine/physics/Outline.h"

class b2Fixture;

namespace Engine {
class RigidBody;

class Collider : public Component {
public:
    void SetTrigger(bool isTrigger);
    RigidBody* Body() const { return _body; }

    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void ComputeOutline(const Affine& world, Outline& outline) const = 0;
    void Reshape();  // call when its size or shape has changed

private:
    friend class ContactFinder;
    friend RigidBody;
    bool trigger = false;
    std::string layer;  // determines which colliders it can touch (CollisionPairs)

    Outline _outline;
    RigidBody* _body = nullptr;
    b2Fixture* _fixture = nullptr;  // only of solids; owned by the body
    unsigned _number = 0;           // in the order in which colliders were enabled; 0 while disabled
    unsigned _group = 0, _row = 0;  // its index in ContactFinder

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), (trigger, layer))
};
}  // namespace Engine
