/*
 * Hurts monsters near an explosion for a short time: Init scales the object, starts the particles
 * and enables the collider, and a delayed call disables it again.
 */
#include "game/battle/weapons/hits/EffectWeaponSpecialExplosion.h"
#include "engine/base/Numbers.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/effects/ParticleAndDestroy.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
ENGINE_COMPONENT(EffectWeaponSpecialExplosion)

void EffectWeaponSpecialExplosion::Init(float damage, float scale) {
    _damage = damage;
    GetTransform().SetLocalScale({scale, scale, 1});
    particleAndDestroy->Play(*_inGameManager);
    collider->SetEnabled(true);
    CallAfter(_colliderEnableDuration, &EffectWeaponSpecialExplosion::EndCollider);
}

void EffectWeaponSpecialExplosion::EndCollider() { collider->SetEnabled(false); }

void EffectWeaponSpecialExplosion::OnContactEnter(const Engine::Contact& contact) {
    const auto* body = contact.object.Get<BodyCollider>();
    // Heroes and objects without a character are skipped. The damage loses its fraction and is
    // negated: 12.9 takes 12 hit points.
    if (body && body->baseCharacter && !body->baseCharacter->IsHero())
        body->baseCharacter->AddHp(-Engine::Truncate(_damage));
}
}  // namespace Brisel
