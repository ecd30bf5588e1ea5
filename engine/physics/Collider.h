// An area by which an object touches others. It lies in the flat field, scaled, turned and mirrored with its
// object. A trigger only tells who is inside (Contact.h); a solid one also pushes other solids apart, if
// there is a RigidBody on its object or above. It may be switched, reshaped and made a trigger at any time:
// the next step looks at everything anew. Switched off, it delivers its exits within that call. Colliders of
// one body never touch.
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
    virtual void Trace(const Affine& place, Outline& outline) const = 0;
    void Reshape();  // its measures have changed

private:
    friend class ContactFinder;
    friend RigidBody;
    bool trigger = false;
    std::string layer;  // decides whom it can meet at all (CollisionPairs)

    Outline _outline;
    RigidBody* _body = nullptr;
    b2Fixture* _fixture = nullptr;  // of a solid one, owned by the body
    unsigned _number = 0;           // counts up with every switching on; 0 while off
    unsigned _group = 0, _row = 0;  // where the contact finder keeps it

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), (trigger, layer))
};
}  // namespace Engine
