/*
 * Keeps a collider registered in the contact finder while it is enabled, and gives up its fixture
 * when it is disabled or changes between solid and trigger. The body is looked up in OnEnable and
 * kept from then on.
 */
#include "engine/physics/Collider.h"
#include "engine/core/Application.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"

namespace Engine {
void Collider::OnEnable() {
    _body = Owner().GetAbove<RigidBody>();
    App().Get<Physics>()._contacts.Add(*this);
}

void Collider::OnDisable() {
    // A fixture belongs to a body, so _body is not null here.
    if (_fixture) _body->Release(*this);
    App().Get<Physics>()._contacts.Remove(*this);
}

void Collider::SetTrigger(bool isTrigger) {
    if (trigger == isTrigger) return;
    trigger = isTrigger;
    if (_fixture) _body->Release(*this);
    if (IsOn()) App().Get<Physics>()._contacts.Regroup(*this);
}

void Collider::Reshape() {
    if (IsOn()) App().Get<Physics>()._contacts.Invalidate(*this);
}
}  // namespace Engine
