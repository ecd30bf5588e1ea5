/*
 * Runs the special attack that the monster's row selects. Step is the entry point: shooting and
 * slicing wait for a shared cooldown and then run as coroutines, while a rush has its own cooldown
 * and writes its movement into the plan. The coroutines wait with the game's token and check after
 * their delays whether the monster has been defeated. Flags such as _isWaitForRush tell callers
 * through IsBusy that an attack is in progress, and Init clears them for the next use.
 */
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/MonsterTable.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using MasterData::WeaponActionType;
using VelmorGames::Utility::Util;
namespace Constants = MasterData::Constants;
ENGINE_COMPONENT(MonsterWeaponAction)

namespace {
const std::string BULLET = "MonsterProjectile", SLICE = "MonsterSliceDelay";
constexpr float SECONDS_BETWEEN_SHOTS = 0.5f;
constexpr float RUSH_WARNING = 0.5f;  // seconds
constexpr float RUSH_OVERSHOOT = 1;   // world units that a rush leads past the hero
}  // namespace

void MonsterWeaponAction::OnCreate() {
    _monster = &Owner().Need<MonsterController>();
    // The search includes inactive objects, so the renderers are found even while the mark is
    // hidden.
    for (Renderer* renderer : rushDirectionMark->GetAllBelow<Renderer>(SceneObject::EVEN_INACTIVE))
        _markRenderers.push_back(renderer);
}

void MonsterWeaponAction::Init() {
    const auto& row = _monster->Row();
    // A monster defeated while it was shooting still has its wait flags set, because Shoot returns
    // early. Without this reset it would stay busy after reuse.
    ResetWeaponAction();
    _isMoveRush = _isWaitForRush = false;
    _weaponActionType = row.WeaponActionType;
    SetRushProperties({row.RushCheckDistance, row.RushMoveSpeedRate});
    HideRushMark();
    monsterFireParent->transform.SetLocalPosition(row.FireParentPos);
    _flowWeaponCoolDown.Restart();
    _weaponCoolDown = _monster->GetWeaponCoolDown();
}

// Only a rush changes the plan; the other two actions leave the movement as it was planned.
void MonsterWeaponAction::Step(MovePlan& plan) {
    if (_weaponActionType == WeaponActionType::Rush) return StepRush(plan);
    if (_weaponActionType == WeaponActionType::Shoot && StepCoolDown()) return Shoot().Forget();
    if (_weaponActionType == WeaponActionType::SliceDelay && StepCoolDown())
        return Slice(plan.target).Forget();
}

bool MonsterWeaponAction::StepCoolDown() {
    if (!_flowWeaponCoolDown.Every(_weaponCoolDown)) return false;
    // Draws a new cooldown for the next attack, so the intervals differ.
    _weaponCoolDown = _monster->GetWeaponCoolDown();
    return true;
}

Task<> MonsterWeaponAction::Shoot() {
    const auto token = _inGameManager->Token();
    const int amount = _monster->Row().FireAmount;
    // Set before the first wait, so IsBusy is true as soon as Step returns.
    _isWaitForBeforeShoot = true;
    _monster->SetStatus(CharacterStatus::Idle);
    _monster->SetAttackEyeAndBodyColor();
    _monster->LookAndTargetHero();
    co_await Delay(Constants::MONSTER_WEAPON_ACTION_SHOOT_BEFORE_DELAY_TIME, token);

    if (_monster->IsDie()) co_return;
    _isWaitForBeforeShoot = false;
    _isWaitForAfterShoot = true;
    // The monster can be defeated between two shots, so the loop checks again before each one.
    for (int i = 0; i < amount && !_monster->IsDie(); ++i) {
        FireProjectile(_monster->LookAndTargetHero());
        // The pause also follows the last shot: three shots take 1.5 seconds before the final
        // delay begins. A single shot skips it.
        if (amount >= 2) co_await Delay(SECONDS_BETWEEN_SHOTS, token);
    }
    co_await Delay(Constants::MONSTER_WEAPON_ACTION_SHOOT_AFTER_DELAY_TIME, token);

    if (_monster->IsDie()) co_return;
    _monster->SetStatus(CharacterStatus::Move);
    _monster->SetBodyColor();
    _isWaitForAfterShoot = false;
}

// Reports an exception instead of passing it on. Otherwise Shoot() would end early, and the monster would
// never move again.
void MonsterWeaponAction::FireProjectile(Vector3 targetPos) try {
    SceneObject& bullet = _inGameManager->LoadProjectile(BULLET, *_inGameManager->projectileParent);
    _monster->GetMonsterManager()->AddMonsterWeaponList(bullet);
    const Vector3 muzzle = monsterFireParent->transform.Position();
    bullet.transform.SetPosition(muzzle);
    bullet.Need<BaseProjectile>().Init(_monster->GetWeaponAtk(), _monster->Row().WeaponSpeed, muzzle,
                                       targetPos);
} catch (const std::exception&) {
    App().Report(std::current_exception());
}

void MonsterWeaponAction::StepRush(MovePlan& plan) {
    // The timer advances only until the cooldown has passed and then stays there, so a monster
    // that is ready can wait any length of time for the hero to come near.
    if (!_flowMoveRushCoolDown.HasPassed(_moveRushCoolDown)) {
        _flowMoveRushCoolDown.Step(_moveRushCoolDown);
        return;
    }
    // _isMoveRush is already true during the warning. Callers must not call Step while IsBusy, or
    // the monster would set off before the warning ends.
    if (_isMoveRush) {
        // The rate is a percentage: with 300, a step of 0.02 units becomes 0.06. Towards stops at
        // the target, so the arrival check below cannot miss it.
        plan.nextPosition = MovePlan::Towards(plan.position, _targetPosForRush,
                                              plan.maxDistance * _rush.moveSpeedRate * 0.01f);
        if (!MovePlan::HasArrived(plan.nextPosition, _targetPosForRush)) return;
        _monster->SetStatus(CharacterStatus::Move);
        return ResetRushMove(/*isRotate=*/true);
    }
    // A monster with any status effect does not begin a rush, but one that is already rushing is
    // not stopped here.
    if (_monster->Statuses().IsSpecialStatus() || Distance(plan.position, plan.target) > _rush.checkDistance)
        return;
    WarnOfRush(plan.position, plan.target).Forget();
}

// The target is fixed before the warning, so that the hero can avoid the rush.
Task<> MonsterWeaponAction::WarnOfRush(Vector2 from, Vector2 hero) {
    const Vector2 direction = (hero - from).Normalized();
    _isMoveRush = _isWaitForRush = true;
    // From (0, 0) with the hero at (3, 0), the rush ends at (4, 0).
    _targetPosForRush = hero + direction * RUSH_OVERSHOOT;
    // As a trigger, the body can pass through the hero instead of being stopped.
    _monster->bodyCollider->SetTrigger(true);
    ShowRushMark(hero - from);
    _monster->SetStatus(CharacterStatus::Idle);
    _monster->SetAttackEyeAndBodyColor();
    co_await Delay(RUSH_WARNING, _inGameManager->Token());

    // Comes before the check for defeat, so that a monster defeated during the warning does not
    // keep its mark.
    HideRushMark();
    if (_monster->IsDie()) co_return;
    _isWaitForRush = false;
    _monster->SetBodyColor();
    // ResetRushMove clears _isMoveRush, which is how a cancelled rush is recognised here. The
    // status has to return to Move, since the warning set it to Idle.
    if (!_isMoveRush) co_return _monster->SetStatus(CharacterStatus::Move);  // cancelled during the warning
    _monster->SetStatus(_monster->IsMonsterBoss() ? CharacterStatus::Move : CharacterStatus::Attack);
    if (BaseMonsterBoss* boss = _monster->RushingBoss()) boss->SetStartRush();
}

void MonsterWeaponAction::ShowRushMark(Vector2 direction) {
    const Color color = _monster->IsMonsterBoss() ? Color{1, 0, 1, 1} : Color{1, 0, 0, 1};
    for (const auto& renderer : _markRenderers) {
        Effects& effects = renderer->ChangeEffects();
        effects.hitEffectColor = color;
        effects.hitEffectBlend = 1;
    }
    // The mark points along +x, so the angle of the direction is its rotation: (0, 1) gives 90
    // degrees.
    rushDirectionMark->transform.SetEulerAngles({0, 0, std::atan2(direction.y, direction.x) / RADIANS});
    rushDirectionMark->SetActive(true);
}

void MonsterWeaponAction::HideRushMark() { rushDirectionMark->SetActive(false); }

// Serves both an arrival and a cancellation, so it has to work during the warning too. The
// cooldown starts here, at the end of the rush.
void MonsterWeaponAction::ResetRushMove(bool isRotate) {
    _isMoveRush = _isWaitForRush = false;
    _flowMoveRushCoolDown.Restart();
    _moveRushCoolDown = _monster->GetWeaponCoolDown();
    if (isRotate) _monster->LookAndTargetHero();
    // Only ordinary monsters become solid again; the body of a boss stays a trigger.
    if (!_monster->IsMonsterBoss()) _monster->bodyCollider->SetTrigger(false);
    if (BaseMonsterBoss* boss = _monster->RushingBoss()) boss->SetEndRush();
}

// The monster keeps moving while it aims.
Task<> MonsterWeaponAction::Slice(Vector2 target) {
    // target was copied when the attack began, so the slice lands around the place where the hero
    // was before the delay.
    _monster->SetAttackEyeAndBodyColor();
    co_await Delay(Constants::MONSTER_WEAPON_ACTION_DELAY_SLICE_BEFORE_DELAY_TIME, _inGameManager->Token());
    if (_monster->IsDie()) co_return;
    CreateSliceDelay(target);
    _monster->SetBodyColor();
}

void MonsterWeaponAction::CreateSliceDelay(Vector2 target) {
    SceneObject& slice = _inGameManager->LoadProjectile(SLICE, *_inGameManager->projectileParent);
    _monster->GetMonsterManager()->AddMonsterWeaponList(slice);
    const float distance = _monster->Row().SliceDelayDistance;
    // MonsterSliceDelay sets neither position nor rotation, so both are chosen here before Init
    // shows the warning. A SliceDelayDistance of 1.5 passes 3 to the random position.
    slice.transform.SetPosition(MonsterManager::GetRandomPosition(target, 2 * distance));
    slice.transform.SetEulerAngles({0, 0, static_cast<float>(Util::RandomRange(0, 360))});
    slice.Need<MonsterSliceDelay>().Init(*_monster);
}
}  // namespace Brisel
