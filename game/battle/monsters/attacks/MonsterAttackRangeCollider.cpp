/*
 * Turns a contact with the hero's body into damage. Init stores the amount and switches the object
 * off until the attack needs it.
 */
#include "game/battle/monsters/attacks/MonsterAttackRangeCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterAttackRangeCollider)

void MonsterAttackRangeCollider::Init(int damage) {
    _damageValue = damage;
    SetActive(false);
}

void MonsterAttackRangeCollider::OnContactEnter(const Contact& contact) {
    const auto* body = contact.object.Get<BodyCollider>();
    if (!body || !body->baseCharacter->IsHero() || body->baseCharacter->isDie) return;
    BaseCharacter& hero = *body->baseCharacter;
    const auto damage = static_cast<float>(_damageValue);
    // HP changes are signed, so the damage is negated. The equipment calculation also receives
    // whether the hero has full HP at this moment.
    hero.SetDamageFromMonster(-_equipmentViewModel->GetTotalDamage(damage, hero.IsMaxHp()));
}
}  // namespace Brisel
