/*
 * Decides what a bullet does when it touches a character. One of three set-ups comes first: for a
 * weapon's bullet, for a monster's bullet, or for an extra bullet that bursts out of a monster.
 * OnContactEnter then picks the matching hit method. A weapon's bullet has two phases: the first
 * hit rolls the abilities and may leave a piercing or bouncing state behind, and later hits use up
 * that state with the damage stored in specialDamage. Without such a state the bullet is destroyed
 * after its first hit.
 */
#include "game/battle/weapons/bullets/ProjectileRangeCollider.h"
#include "engine/base/Numbers.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/Nearest.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/battle/weapons/hits/WeaponHit.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"

namespace Brisel {
using Engine::Truncate;
using Engine::Vector3;
using MasterData::CharacterType;
using Special = MasterData::EquipmentSpecialAbilityType;
ENGINE_COMPONENT(ProjectileRangeCollider)

// ---- set-up

void ProjectileRangeCollider::Init(BaseProjectile& baseProjectile) {
    // The bullet must already have its weapon, which is read here without a check. Resetting the
    // first-hit flag and the remaining ability lets a reused bullet start over.
    _baseProjectile = &baseProjectile;
    _characterType = baseProjectile.GetWeapon()->ownerCharacterType;
    isFirstAttack = true;
    knockBackValue = _equipmentViewModel->GetTotalWeaponAbility(baseProjectile.GetWeapon()->Row(),
                                                                MasterData::AbilityType::KnockBackValue);
    remainProjectileSpecialAbilityType = Special::None;
    _isEnable = true;
}

void ProjectileRangeCollider::Init(BaseProjectile& baseProjectile, int weaponAtk, bool isDontDestroy) {
    _baseProjectile = &baseProjectile;
    // The type is that of the shooter, and characters of the same type are ignored. This bullet
    // therefore passes through monsters.
    _characterType = CharacterType::Monster;
    _damageValue = weaponAtk;
    dontDestroyForMonsterBoss = isDontDestroy;
    _isEnable = true;
}

void ProjectileRangeCollider::InitSpecialEffectProjectile(BaseProjectile& baseProjectile,
                                                          BaseCharacter& monster, int weaponAtk) {
    _baseProjectile = &baseProjectile;
    // The bullet starts inside this monster, so HitByExtraBullet ignores it.
    _startSpecialEffectMonster = &monster;
    _characterType = CharacterType::Hero;
    _damageValue = weaponAtk;
    _isSpecialEffectProjectile = true;
    _isEnable = true;
}

// ---- contacts

void ProjectileRangeCollider::OnContactEnter(const Engine::Contact& contact) {
    if (!_isEnable || !_baseProjectile) return;
    const auto* body = contact.object.Get<BodyCollider>();
    if (!body || !body->baseCharacter || body->baseCharacter->isDie) return;
    BaseCharacter& target = *body->baseCharacter;
    if (target.characterType == _characterType) return;
    if (target.IsHero()) return HitHero(target);
    // This comes before the weapon check because extra bullets carry their own damage and need no
    // weapon.
    if (_isSpecialEffectProjectile) return HitByExtraBullet(target);
    if (!_baseProjectile->GetWeapon()) return;
    // If the first hit is over and no ability remains, the contact is ignored.
    if (isFirstAttack)
        HitFirst(target);
    else if (remainProjectileSpecialAbilityType != Special::None)
        HitNext(target);
}

void ProjectileRangeCollider::HitHero(BaseCharacter& hero) {
    const int damage = _equipmentViewModel->GetTotalDamage(static_cast<float>(_damageValue), hero.IsMaxHp());
    // Damage is passed as a negative change of the hit points.
    hero.SetDamageFromMonster(-damage);
    if (!dontDestroyForMonsterBoss) _baseProjectile->Destroy();
}

void ProjectileRangeCollider::HitByExtraBullet(BaseCharacter& monster) {
    if (_startSpecialEffectMonster == &monster) return;
    monster.AddHp(-_damageValue);
    _baseProjectile->Destroy();
}

// ---- first hit

void ProjectileRangeCollider::HitFirst(BaseCharacter& monster) {
    BaseProjectile& bullet = *_baseProjectile;
    isFirstAttack = false;
    WeaponHit hit(*bullet.GetWeapon(), monster);
    // Instant death is tried before the other abilities, and the loop skips it so that it is not
    // handled twice.
    hit.TryInstantDeath(bullet.specialAbilityTableList);
    for (const Ability* ability : bullet.specialAbilityTableList)
        if (ability->SpecialAbilityType != Special::InstantDeath) ApplyAbility(*ability, hit, monster);
    hit.DealDamage(knockBackValue);
    ShowHit(monster);
    // Piercing or bouncing was armed by ApplyAbility if it was triggered. Otherwise the bullet
    // ends here.
    if (remainProjectileSpecialAbilityType == Special::None) bullet.Destroy();
}

void ProjectileRangeCollider::ApplyAbility(const Ability& ability, const WeaponHit& hit,
                                           BaseCharacter& monster) {
    BaseProjectile& bullet = *_baseProjectile;
    const Special type = ability.SpecialAbilityType;
    const bool isTriggered = hit.Roll(ability);
    // Burst abilities are passed on even when the roll failed, together with its result, so this
    // must stay above the check below.
    if (type == Special::ProjectileFar || type == Special::ProjectileElement)
        return hit.BurstProjectiles(ability, isTriggered);
    if (!isTriggered) return;
    if (WeaponHit::IsStatus(type)) return WeaponHit::SetStatus(ability, *bullet.GetWeapon(), monster);
    if (type == Special::Explosion) {
        specialDamage = hit.ExplosionDamage(ability);
        return hit.Explode(ability, GetTransform().Position());
    }
    if (type != Special::Penetrate && type != Special::Bounce) return;

    // The rate is a percentage: 200 damage at a rate of 50 gives 100 for each later hit.
    specialDamage = hit.Damage() * ability.SpecialAbilityDamageRate * 0.01f;
    const auto next = type == Special::Bounce ? GetTargetPositionForBounce(monster) : std::nullopt;
    // With no other monster to fly to, the bounce is not armed.
    if (type == Special::Bounce && !next) return;
    remainProjectileSpecialAbilityType = type;
    // This counts the hits after the first one. With 2, the bullet can strike three times: the
    // first hit, then 2 to 1, then 1 to 0, where it is destroyed. A value of 0 still allows one
    // later hit.
    remainProjectileCountForSpecialEffect = Truncate(ability.SpecialAbilityValue);
    if (next) SetNextTargetForBounce(*next);
}

// ---- next hits of a piercing or bouncing bullet

void ProjectileRangeCollider::HitNext(BaseCharacter& monster) {
    BaseProjectile& bullet = *_baseProjectile;
    const bool isBounce = remainProjectileSpecialAbilityType == Special::Bounce;
    const int damage = Truncate(Helper::SpecialAbilities::CheckFeverDamage(specialDamage));
    // A bounce comes from the point where the bullet last turned, a piercing hit from the weapon.
    const Vector3 from = isBounce ? bullet.startPos : bullet.GetWeapon()->RangePosition();
    WeaponHit::DealDamage(monster, damage, /*isCri=*/false, knockBackValue, from, Special::None);
    ShowHit(monster);
    AfterFirstSpecialEffect(monster);
    if (--remainProjectileCountForSpecialEffect <= 0) {
        remainProjectileSpecialAbilityType = Special::None;
        return bullet.Destroy();
    }
    // A piercing bullet keeps its direction and its distance limit.
    if (!isBounce) return;
    if (const auto next = GetTargetPositionForBounce(monster))
        SetNextTargetForBounce(*next);
    else
        bullet.Destroy();
}

// Later hits can add statuses but no explosions, bursts or new bounces.
void ProjectileRangeCollider::AfterFirstSpecialEffect(BaseCharacter& monster) {
    for (const Ability* ability : _baseProjectile->specialAbilityTableList)
        if (WeaponHit::CheckConditionSpecialEffect(*ability, false) &&
            WeaponHit::IsStatus(ability->SpecialAbilityType))
            WeaponHit::SetStatus(*ability, *_baseProjectile->GetWeapon(), monster);
}

std::optional<Vector3> ProjectileRangeCollider::GetTargetPositionForBounce(
    const BaseCharacter& struck) const {
    const auto& monsters = _baseProjectile->GetInGameManager().monsterManager->monsterList;
    const Vector3 here(GetTransform().Position().XY(), 0);
    // Only the monster just struck is excluded, so a bullet can bounce from A to B and back to A.
    const MonsterController* next = Nearest(monsters, here, [&](const MonsterController& monster) {
        return &monster != &struck && monster.IsTargetable();
    });
    return next ? std::optional(next->GetTransform().Position()) : std::nullopt;
}

void ProjectileRangeCollider::SetNextTargetForBounce(Vector3 targetPosition) {
    constexpr float BOUNCE_RANGE = 10;
    BaseProjectile& bullet = *_baseProjectile;
    // The limit and the start point change together because the flight distance is measured from
    // startPos. If a bullet bounced 8 units from its old start and kept it, flying straight on
    // would leave just 2 of the 10 units.
    bullet.SetMaxDistance(BOUNCE_RANGE);
    bullet.startPos = GetTransform().Position();
    bullet.CheckDirect(targetPosition);
}

// The effect comes from the weapon's row, so this is for bullets that have a weapon.
void ProjectileRangeCollider::ShowHit(const BaseCharacter& monster) {
    _baseProjectile->GetInGameManager().CreateHitEffect(
        monster.GetRandomHitPos(), _baseProjectile->GetWeapon()->Row().HitEffectPrefabName);
}
}  // namespace Brisel
