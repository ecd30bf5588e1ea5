/*
 * Turns contacts with a puddle into a status effect: entering sets it on the monster and leaving
 * ends it. Init supplies the strength and the pool, whose ability type both handlers read at the
 * moment of contact.
 */
#include "game/battle/weapons/hits/PoisoningPoolRangeCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/weapons/hits/PoisoningPool.h"
#include "game/player/equipment/SpecialAbilities.h"

namespace Brisel {
ENGINE_COMPONENT(PoisoningPoolRangeCollider)

namespace {
BaseCharacter* FindMonster(const Engine::Contact& contact) {
    const auto* body = contact.object.Get<BodyCollider>();
    // Gives null for other tags, for objects without a body and for bodies without a character, so
    // callers need a single check.
    return body && contact.object.Tag() == "Monster" ? body->baseCharacter.Get() : nullptr;
}
}  // namespace

void PoisoningPoolRangeCollider::Init(PoisoningPool& poisoningPool, float attackDuration,
                                      float attackDamage) {
    _poisoningPool = &poisoningPool;
    _attackDuration = attackDuration;
    _attackDamage = attackDamage;
    // Enabled last, so that a contact finds the pool, duration and damage already set. Until Init
    // has run, the null pool makes both handlers do nothing.
    SetActiveCollider(true);
}

void PoisoningPoolRangeCollider::SetActiveCollider(bool active) { collider->SetEnabled(active); }
void PoisoningPoolRangeCollider::SetRadius(float value) {
    collider->SetRadius(Helper::SpecialAbilities::GetRangeValueFromData(value));
}

void PoisoningPoolRangeCollider::OnContactEnter(const Engine::Contact& contact) {
    if (BaseCharacter* monster = FindMonster(contact); monster && _poisoningPool)
        monster->SetSpecialStatus(_poisoningPool->equipmentSpecialAbilityType, _attackDuration,
                                  _attackDamage);
}

void PoisoningPoolRangeCollider::OnContactExit(const Engine::Contact& contact) {
    if (BaseCharacter* monster = FindMonster(contact); monster && _poisoningPool)
        monster->SetOffSpecialStatus(_poisoningPool->equipmentSpecialAbilityType);
}
}  // namespace Brisel
