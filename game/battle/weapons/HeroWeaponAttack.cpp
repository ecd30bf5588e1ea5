// The attacks of a weapon. A stab carries its blade out and back; a swing goes out, strikes and comes back; a
// shot fires once, in a fan, or in a burst that goes on beside the rest.
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/weapons/HeroWeapon.h"
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "game/battle/weapons/hits/SkeletonAtkBoxCollider.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialEffects.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using namespace Engine;
using namespace Define::GameDefine;
using MasterData::WeaponActionType;

namespace {
constexpr float LUNGE_SPEED = 12;  // world units per second
constexpr Vector3 LUNGE_WITHOUT_AIM = {-0.6f, 0, 0};
}  // namespace

void HeroWeapon::CheckWeaponColliderStay(BaseCharacter& monster) {
    if (IsHeroDead()) return;
    const BaseCharacter* target = monster.IsMonsterBoss() ? &monster : GetMonsterInAttackArea();
    if (!target) return;
    _targetCollider = target->bodyCollider;
    CheckDirect(&monster.Owner());
    rangeCollider->SetActiveStayArmed(false);

    _targetPos = _targetCollider->GetTransform().Position();
    _originSkeletonTransPos = skeletonTransform->transform.Position();
    _vDir = (_targetPos - _originSkeletonTransPos).Normalized();
    if (_vDir == Vector3()) _vDir = LUNGE_WITHOUT_AIM;
    enableHpSteal = enableSpecialProjectile = true;
    _isAttackMode = true;
    Attack().Forget();
}

Task<> HeroWeapon::Attack() {
    switch (Row().WeaponActionType) {
        case WeaponActionType::Prod:
            co_await Prod();
            break;
        case WeaponActionType::Wield:
            co_await Wield();
            break;
        case WeaponActionType::Shoot:
            co_await Shoot();
            break;
        default:
            break;
    }
    SetStatus(WeaponStatus::Idle);
    const float rest =
        _equipmentViewModel->GetTotalWeaponAbility(Row(), MasterData::AbilityType::CoolDownTime);
    co_await Delay(rest, _inGameManager->Token());
    rangeCollider->SetActiveStayArmed(true);
}

Task<> HeroWeapon::Prod() {
    skeletonAtkBoxCollider->SetEnableAttack(true);
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Start;
    SetStatus(WeaponStatus::Attack);
    co_await LungeEnd();
    skeletonAtkBoxCollider->SetEnableAttack(false);
    co_await GoHome();
}

Task<> HeroWeapon::Wield() {
    skeletonAtkBoxCollider->SetEnableAttack(true);
    _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Start;
    co_await LungeEnd();
    SetStatus(WeaponStatus::Attack);
    co_await Delay(_aniAttackDuration, _inGameManager->Token());
    skeletonAtkBoxCollider->SetEnableAttack(false);
    co_await GoHome();
}

Task<> HeroWeapon::LungeEnd() {
    co_await WaitUntil([this] { return _weaponAttackMoveStatus == WeaponAttackMoveStatus::Forward_Complete; },
                       _inGameManager->Token());
}

// The blade flies straight on until it is farther out than its reach.
void HeroWeapon::MoveLunge() {
    if (_weaponAttackMoveStatus != WeaponAttackMoveStatus::Forward_Start) return;
    Transform& blade = skeletonTransform->transform;
    const float way = Distance(blade.Position().XY(), _originSkeletonTransPos.XY());
    const float offset = Helper::SpecialEffects::GetRangeValueFromData(Row().AttackRangeOffset);
    if (rangeCollider->Radius() < way - offset)
        _weaponAttackMoveStatus = WeaponAttackMoveStatus::Forward_Complete;
    else
        blade.SetPosition(blade.Position() + _vDir * (LUNGE_SPEED * static_cast<float>(App().time.step)));
}

Tweening HeroWeapon::GoHome() {
    return Tween(skeletonTransform)
        .LocalPosition({}, MasterData::Constants::NEAR_WEAPON_MOVE_DURATION)
        .Ease(Ease::InCirc);
}

Task<> HeroWeapon::Shoot() {
    SetStatus(WeaponStatus::Attack);
    const Vector3 muzzle = projectileFireTransform->transform.Position();
    if (IsMachine())
        FireShootForMultiMachine().Forget();
    else if (IsFan())
        for (const auto& aim : _multiTargetTransforms) FireProjectile(muzzle, aim->transform.Position());
    else
        FireProjectile(muzzle, _targetPos);
    const bool isQuick = _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2004 ||
                         _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2011 ||
                         _equipmentLocalIndex == EQUIPMENT_LOCAL_INDEX_2018;
    co_await Delay(isQuick ? 0.01f : _aniAttackDuration, _inGameManager->Token());
}

Task<> HeroWeapon::FireShootForMultiMachine() {
    const auto burst = baseWeaponProjectileMulti->GetProjectilePropertyForMachine();
    for (std::size_t i = 0; i < static_cast<std::size_t>(burst.bulletAmount); ++i) {
        PlayAtkSound(false);
        if (i >= _multiFireTransforms.size() || !_multiFireTransforms[i]) co_return;
        FireProjectile(_multiFireTransforms[i]->transform.Position(),
                       _multiTargetTransforms[i]->transform.Position());
        co_await Delay(burst.fireDelayTime, _inGameManager->Token());
    }
}
}  // namespace Brisel
