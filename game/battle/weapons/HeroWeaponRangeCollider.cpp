/*
 * Passes monsters that stay inside a weapon's range circle on to the weapon. Init connects the
 * weapon, sets the radius and arms the detector; from then on OnContactStay filters the contacts.
 * Disarming stops the reports but leaves the collider enabled, whereas SetActiveCollider switches
 * the collider itself.
 */
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/player/equipment/SpecialAbilities.h"

namespace Brisel {
ENGINE_COMPONENT(HeroWeaponRangeCollider)

void HeroWeaponRangeCollider::Init(BaseWeapon& weapon, float atkDistance) {
    baseWeapon = &weapon;
    SetRadius(atkDistance);
    SetActiveStayArmed(true);
    SetActiveCollider(true);
}

void HeroWeaponRangeCollider::SetRadius(float value) {
    // The value is converted here, so a result of Radius() must not be passed back in: it would be
    // converted twice.
    collider->SetRadius(Helper::SpecialAbilities::GetRangeValueFromData(value));
}
float HeroWeaponRangeCollider::Radius() const { return collider->Radius(); }
void HeroWeaponRangeCollider::SetActiveCollider(bool active) { collider->SetEnabled(active); }
void HeroWeaponRangeCollider::SetColliderTag(const std::string& tag) { collider->Owner().SetTag(tag); }

void HeroWeaponRangeCollider::OnContactStay(const Engine::Contact& contact) {
    // The tag is compared first, so the component lookup is done just for monsters.
    if (!_isStayArmed || !baseWeapon || contact.object.Tag() != "Monster") return;
    const auto* body = contact.object.Get<BodyCollider>();
    if (body && body->baseCharacter) baseWeapon->CheckWeaponColliderStay(*body->baseCharacter);
}
}  // namespace Brisel
