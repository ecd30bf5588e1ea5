/*
 * Sets the radius of the circle collider and keeps a copy in radiusValue; OnCreate must run before
 * SetRange, because it finds the collider.
 */
#include "game/battle/hero/HeroDropItemCheckCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"

namespace Brisel {
ENGINE_COMPONENT(HeroDropItemCheckCollider)

void HeroDropItemCheckCollider::OnCreate() { _collider = Owner().Get<Engine::CircleCollider>(); }

void HeroDropItemCheckCollider::SetRange(float value) {
    radiusValue = value;
    _collider->SetRadius(value);
}
}  // namespace Brisel
