/*
 * Carries out one attack of a HeroWeapon, from the trigger to the end of the cool-down. Start
 * chooses the target, disarms the range and records the target's position and the direction; Run
 * then waits for the coroutine of the weapon's action type, returns to Idle, waits for the
 * cool-down and arms the range again. A melee coroutine does not move the blade forward itself: it
 * sets Forward_Start and waits, while the weapon's OnStep calls MoveLunge until that sets
 * Forward_Complete.
 */
#include "game/battle/weapons/HeroWeaponAttack.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/weapons/HeroWeapon.h"
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "game/battle/weapons/hits/SkeletonAtkBoxCollider.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/tables/Constants.h"
#include "game/tables/GameDefine.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using namespace Engine;
using namespace Define::GameDefine;
using MasterData::WeaponActionType;
ENGINE_COMPONENT(HeroWeaponAttack)

namespace {
constexpr float LUNGE_SPEED = 12;  // world units per second
constexpr Vector3 DEFAULT_LUNGE_DIRECTION = {-0.6f, 0, 0};
}  // namespace

// A fan fires one bullet per aim point, all at once and from the same muzzle. A burst fires them
// one after another, each from its own fire point.
bool HeroWeaponAttack::FiresFan() const {
    return _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2002 ||
           _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2009;
}
bool HeroWeaponAttack::FiresBursts() const {
    return _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2004 ||
           _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2011 ||
           _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2013;
}

void HeroWeaponAttack::Init(HeroWeapon& weapon) {
    _weapon = &weapon;
    _isAttackMode = false;
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::None;
    weapon.skeletonTransform->transform.SetLocalPosition({});  // a pooled weapon may have ended in a lunge
    // May be missing on a ranged weapon. Prod and Wield use it without a test, so a melee weapon
    // must have it.
    if (skeletonAtkBoxCollider) skeletonAtkBoxCollider->Init(weapon);
    // Must be set before the calls below, as FiresFan and FiresBursts decide by it.
    _equipmentLocalIndex = weapon.Row().EquipmentLocalIndex;
    if (FiresFan()) baseWeaponProjectileMulti->Init();
    if (FiresBursts()) {
        baseWeaponProjectileMulti->Init(weapon.Muzzle().transform.LocalPosition());
        _multiFireTransforms = baseWeaponProjectileMulti->GetFireTransforms();
    }
    if (FiresFan() || FiresBursts())
        _multiTargetTransforms = baseWeaponProjectileMulti->GetTargetTransforms();
}

void HeroWeaponAttack::Start(BaseCharacter& monster) {
    // A boss is so large that its centre may be out of range while its body is inside.
    const BaseCharacter* target = monster.IsMonsterBoss() ? &monster : _weapon->GetMonsterInAttackArea();
    // Returns before the range is disarmed, so a later contact can try again.
    if (!target) return;
    _weapon->CheckDirect(monster.Owner());
    // Stays off during attack and cool-down, so that no second attack starts meanwhile. Run turns
    // it on again as its last step.
    _weapon->Range().SetActiveStayArmed(false);

    // Recorded once: the attack goes to where the target was at this moment, even if it moves on.
    _targetPos = target->bodyCollider->GetTransform().Position();
    _originSkeletonTransPos = _weapon->skeletonTransform->transform.Position();
    _vDir = (_targetPos - _originSkeletonTransPos).Normalized();
    // The blade may be exactly on the target. With a zero direction it would not move, so it would
    // not leave the range and the lunge would not end.
    if (_vDir == Vector3()) _vDir = DEFAULT_LUNGE_DIRECTION;
    _weapon->enableHpSteal = _weapon->enableSpecialProjectile = true;
    _isAttackMode = true;
    Run().Forget();
}

Task<> HeroWeaponAttack::Run() {
    switch (_weapon->Row().WeaponActionType) {
        case WeaponActionType::Prod:
            co_await Prod();
            break;
        case WeaponActionType::Wield:
            co_await Wield();
            break;
        case WeaponActionType::Shoot:
            co_await Shoot();
            break;
        // Any other type does nothing here but still passes through the cool-down and arms the
        // range again.
        default:
            break;
    }
    // Cleared before the cool-down, so that the weapon turns towards monsters again while it
    // waits.
    _isAttackMode = false;
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::None;
    _weapon->SetStatus(WeaponStatus::Idle);
    const float coolDown = _weapon->GetEquipmentViewModel().GetTotalWeaponAbility(
        _weapon->Row(), MasterData::AbilityType::CoolDownTime);
    co_await Delay(coolDown, _weapon->GetInGameManager().Token());
    _weapon->Range().SetActiveStayArmed(true);
}

// ---- melee

Task<> HeroWeaponAttack::Prod() {
    // The blade can hit on its way out, together with the attack animation, but not on its way
    // back.
    skeletonAtkBoxCollider->SetEnableAttack(true);
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Start;
    _weapon->SetStatus(WeaponStatus::Attack);
    co_await WaitForLungeEnd();
    skeletonAtkBoxCollider->SetEnableAttack(false);
    co_await ReturnBlade();
}

Task<> HeroWeaponAttack::Wield() {
    // Unlike Prod, this first moves the blade out and then plays the attack animation there. The
    // blade can hit from the start of the lunge to the end of the animation.
    skeletonAtkBoxCollider->SetEnableAttack(true);
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Start;
    co_await WaitForLungeEnd();
    _weapon->SetStatus(WeaponStatus::Attack);
    co_await Delay(_weapon->AttackDuration(), _weapon->GetInGameManager().Token());
    skeletonAtkBoxCollider->SetEnableAttack(false);
    co_await ReturnBlade();
}

// Depends on the weapon's OnStep, which does not call MoveLunge while the hero is dead; the lunge
// then stands still and this keeps waiting.
Task<> HeroWeaponAttack::WaitForLungeEnd() {
    co_await WaitUntil([this] { return _weaponAttackMoveStatus == WeaponAttackMoveStatus::Forward_Complete; },
                       _weapon->GetInGameManager().Token());
}

// Moves the blade straight ahead until it has left the weapon's range.
void HeroWeaponAttack::MoveLunge() {
    // Also keeps the lunge from working against the tween of ReturnBlade, which runs after
    // Forward_Complete.
    if (_weaponAttackMoveStatus != WeaponAttackMoveStatus::Forward_Start) return;
    Transform& blade = _weapon->skeletonTransform->transform;
    const float distance = Distance(blade.Position().XY(), _originSkeletonTransPos.XY());
    const float offset = Helper::SpecialAbilities::GetRangeValueFromData(_weapon->Row().AttackRangeOffset);
    // The lunge ends beyond radius plus offset. With a radius of 3, an offset of 0.5 and steps of
    // 0.02 s, the blade moves 0.24 per step; after 15 steps it is at 3.6, and the next call ends
    // the lunge.
    if (_weapon->Range().Radius() < distance - offset)
        _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Complete;
    else
        blade.SetPosition(blade.Position() + _vDir * (LUNGE_SPEED * static_cast<float>(App().time.step)));
}

// Moves to the local origin, so the blade ends at its place on the weapon even if the weapon has
// moved meanwhile.
Tweening HeroWeaponAttack::ReturnBlade() {
    return Tween(_weapon->skeletonTransform)
        .LocalPosition({}, MasterData::Constants::NEAR_WEAPON_MOVE_DURATION)
        .Ease(Ease::InCirc);
}

// ---- ranged

Task<> HeroWeaponAttack::Shoot() {
    // Has to come before the bullets, because it decides whether this attack is critical.
    _weapon->SetStatus(WeaponStatus::Attack);
    const Vector3 muzzle = _weapon->Muzzle().transform.Position();
    // The burst is not awaited, so the cool-down can begin while it is still firing.
    if (FiresBursts())
        FireShootForMultiMachine().Forget();
    else if (FiresFan())
        for (const auto& aim : _multiTargetTransforms)
            _weapon->FireProjectile(muzzle, aim->transform.Position());
    else
        _weapon->FireProjectile(muzzle, _targetPos);
    // These weapons cool down at once, all others after their animation.
    const bool isQuick = _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2004 ||
                         _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2011 ||
                         _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2018;
    // Quick weapons and burst weapons are not the same set: 2013 fires bursts but waits for its
    // animation, while 2018 fires a single bullet and is quick.
    co_await Delay(isQuick ? 0.01f : _weapon->AttackDuration(), _weapon->GetInGameManager().Token());
}

Task<> HeroWeaponAttack::FireShootForMultiMachine() {
    const auto burst = baseWeaponProjectileMulti->GetProjectilePropertyForMachine();
    // The amount must not be negative or exceed the length of either list, as the index is not
    // checked. Three bullets with a delay of 0.1 s leave at 0, 0.1 and 0.2 s.
    for (std::size_t i = 0; i < static_cast<std::size_t>(burst.bulletAmount); ++i) {
        _weapon->PlayAtkSound();
        // Both points are read anew for each shot, so the burst follows them if they move; the
        // recorded target position plays no part.
        _weapon->FireProjectile(_multiFireTransforms[i]->transform.Position(),
                                _multiTargetTransforms[i]->transform.Position());
        co_await Delay(burst.fireDelayTime, _weapon->GetInGameManager().Token());
    }
}
}  // namespace Brisel
