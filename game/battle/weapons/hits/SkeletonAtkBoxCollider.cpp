/*
 * Lets a melee blade hit monsters while its collider is on. Init stores the weapon, switches the
 * blade off and collects the abilities; SetEnableAttack then opens and closes the attack. Each
 * contact builds one WeaponHit, which tries instant death, applies the other abilities and deals
 * the damage at the end.
 */
#include "game/battle/weapons/hits/SkeletonAtkBoxCollider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/PolygonCollider.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/battle/weapons/hits/WeaponHit.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"

namespace Brisel {
using Special = MasterData::EquipmentSpecialAbilityType;
ENGINE_COMPONENT(SkeletonAtkBoxCollider)

void SkeletonAtkBoxCollider::OnCreate() { _collider = Owner().Get<Engine::PolygonCollider>(); }

void SkeletonAtkBoxCollider::Init(BaseWeapon& baseWeapon) {
    _baseWeapon = &baseWeapon;
    SetActiveCollider(false);
    WeaponHit::CollectAbilities(baseWeapon.Row(), specialAbilityTableList);
}

void SkeletonAtkBoxCollider::SetActiveCollider(bool active) {
    if (_collider) _collider->SetEnabled(active);
}

void SkeletonAtkBoxCollider::SetEnableAttack(bool active) {
    if (_baseWeapon->Row().WeaponDistanceType == MasterData::WeaponDistanceType::Near)
        SetActiveCollider(active);
}

void SkeletonAtkBoxCollider::OnContactEnter(const Engine::Contact& contact) {
    const auto* body = contact.object.Get<BodyCollider>();
    if (!_baseWeapon || !body || !body->baseCharacter) return;
    BaseCharacter& monster = *body->baseCharacter;
    // Must come before the WeaponHit is built: its constructor uses up the attack's one chance to
    // steal hit points, which a dead monster or a hero must not do.
    if (monster.isDie || monster.IsHero()) return;

    BaseWeapon& weapon = *_baseWeapon;
    WeaponHit hit(weapon, monster);
    hit.TryInstantDeath(specialAbilityTableList);
    weapon.GetInGameManager().CreateHitEffect(monster.GetRandomHitPos(), weapon.Row().HitEffectPrefabName);
    for (const auto* ability : specialAbilityTableList) {
        const Special type = ability->SpecialAbilityType;
        // Already rolled above, before the loop.
        if (type == Special::InstantDeath) continue;
        const bool isTriggered = hit.Roll(*ability);
        // Called even if the roll failed, because the roll only decides whether the extra bullets
        // get bonus damage. The other abilities need a successful roll.
        if (type == Special::ProjectileFar || type == Special::ProjectileElement)
            hit.BurstProjectiles(*ability, isTriggered);
        else if (isTriggered && type == Special::Explosion)
            hit.Explode(*ability, monster.GetRandomHitPos());
        else if (isTriggered && WeaponHit::IsStatus(type))
            WeaponHit::SetStatus(*ability, weapon, monster);
    }
    hit.DealDamage(weapon.GetEquipmentViewModel().GetTotalWeaponAbility(
        weapon.Row(), MasterData::AbilityType::KnockBackValue));
}
}  // namespace Brisel
