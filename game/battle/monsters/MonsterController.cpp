/*
 * Drives one monster from spawn to defeat. In each step OnStep builds a MovePlan from the
 * positions of monster and hero, passes it through MonsterMovement and MonsterWeaponAction, and
 * then moves and turns the body, unless an attack, a knockback or a speed of 0 ends the step
 * early. Hits enter through SetDamage, change _nowHp in AddHp and end in SetStatus(Die), which
 * hands over to MonsterDeath. The components share _moveSpeed and _status through this class: a
 * speed of 0 makes the monster stand, whoever set it. OnCreate must run before Init, and Init
 * before anything else.
 */
#include "game/battle/monsters/MonsterController.h"
#include <ranges>
#include "engine/animation/Figure.h"
#include "engine/animation/Tween.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/physics/RigidBody.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "game/battle/monsters/MonsterAbility.h"
#include "game/battle/monsters/MonsterDeath.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/monsters/MonsterMovement.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/services/AudioHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/ColorHelper.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::SpecialAbilities;
using MasterData::MonsterMoveType;
using MasterData::MonsterType;
using VelmorGames::Utility::Util;
namespace Constants = MasterData::Constants;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(MonsterController)

namespace {
constexpr float BEFORE_FIRST_MOVE = 0.5f;  // seconds
constexpr float STOP_DISTANCE = 0.15f;     // world units from the hero
constexpr Color ATTACK_COLOR{1, 0x83 / 255.0f, 0x83 / 255.0f, 1};
// Half a turn about the vertical axis makes the figure face left; no rotation means right.
const Quaternion LEFT = Quaternion::Euler({0, -180, 0});

float AddPercent(float value, float percent) { return value + value * percent * 0.01f; }
}  // namespace

// ---- set-up

void MonsterController::OnCreate() {
    BaseCharacter::OnCreate();
    _rigidbody2D = &Owner().Need<RigidBody>();
    _movement = &Owner().Need<MonsterMovement>();
    _weaponAction = &Owner().Need<MonsterWeaponAction>();
    _statuses = &Owner().Need<MonsterStatuses>();
    _ability = &Owner().Need<MonsterAbility>();
    _death = &Owner().Need<MonsterDeath>();
}

void MonsterController::Init(MonsterManager& manager, const MasterData::MonsterTable& row, int index,
                             bool isJumpShow) {
    // Set first because the colours, attack and hit points below are computed from the manager's
    // stageTable.
    _monsterManager = &manager;
    _monsterTable = &row;
    _monsterSpecialAbility = TableExtension::GetMonsterSpecialAbilityTable(row.MonsterSpecialAbilityIndex);
    if (!_monsterSpecialAbility)
        throw std::logic_error(fmt::format("monster {}: MonsterSpecialAbilityTable has no row {}",
                                           row.MonsterIndex, row.MonsterSpecialAbilityIndex));
    createIndex = index;
    // SetStatus ignores a defeated monster and an unchanged status, so isDie and _status must be
    // reset before the Idle below can take effect.
    isDie = isBossAttack = _isKnockback = false;
    _nextFlashStep = 0;
    _enableMove = true;
    _moveSpeed = 0;
    _status = CharacterStatus::None;
    // Without this, a reused monster could go on reporting to a boss script; InitBoss sets it
    // again for a boss.
    _baseMonsterBoss = nullptr;
    // The same impulse gives a lighter body more speed: a push of 3 yields nearly 3 units per
    // second at mass 1.001, but about 1.5 at 1.999.
    _rigidbody2D->SetMass(Util::RandomRange(1.001f, 1.999f));  // so that a push moves each one differently
    SetSkin(row.SkinName);
    SetStatus(CharacterStatus::Idle);
    SetMoveType(row.MonsterMoveType, row.EscapeDistance);
    InitCommon();
    SetMonsterColor();
    SetAtk();
    SetMaxHp();
    _death->Init();
    _statuses->InitSpecialStatus();
    _statuses->SetMarkScale(row.MonsterStatusEffectScale);
    _ability->Init(*_monsterSpecialAbility);
    SetMagicOutline(false, MonsterAbilityType::MagicPower);
    SetFreeze(false);
    _weaponAction->Init();
    // Comes after the Init of the weapon action, because InitBoss gives that component its rush
    // properties.
    if (IsMonsterBoss()) InitBoss();
    baseMiniHpBar->SetActive(IsMonsterBoss());
    // Either way the monster stands until SetStartMove gives it a speed. With a jump that takes
    // one second: half for the jump and half for the wait after landing.
    isJumpShow ? EnterWithJump() : SetStartMove().Forget();
}

void MonsterController::InitBoss() {
    _baseMonsterBoss = &Owner().Need<BaseMonsterBoss>();
    _baseMonsterBoss->Init(*this);
    // RushingBoss returns _baseMonsterBoss, so this works only once the pointer is set above.
    if (RushingBoss()) _weaponAction->SetRushProperties(_baseMonsterBoss->GetRushProperties());
    bodyCollider->SetTrigger(true);
}

Task<> MonsterController::SetStartMove() {
    // The monster can already be hit during this wait and may turn into a wall, hence the check
    // afterwards: SetMoveSpeed would overwrite the speed of 0 that holds it in place.
    co_await Delay(BEFORE_FIRST_MOVE, _inGameManager->Token());
    if (_ability->IsActiveAbsoluteDefence()) co_return;  // the monster is a wall and stays
    SetMoveSpeed();
    SetStatus(CharacterStatus::Move);
}

void MonsterController::EnterWithJump() {
    const float angle = static_cast<float>(Util::RandomRange(0, 180)) * RADIANS;
    // The landing point lies one unit away, level with the start or above it: 0 degrees is to the
    // right, 90 straight up, 180 to the left.
    const Vector3 landing = GetTransform().Position() + Vector3(std::cos(angle), std::sin(angle));
    Tween(*this).Jump({landing.XY()}, /*height=*/1, /*hops=*/1, /*seconds=*/0.5f).OnComplete(*this, [this] {
        SetStartMove().Forget();
    });
}

// ---- stats

bool MonsterController::IsMonsterBoss() { return _monsterTable->MonsterType == MonsterType::Boss; }

BaseMonsterBoss* MonsterController::RushingBoss() const {
    const bool isRushing =
        _monsterTable->MonsterBossAttackType == MasterData::MonsterBossAttackType::Attack01;
    return isRushing ? _baseMonsterBoss.Get() : nullptr;
}

bool MonsterController::CheckMonsterSpecialAbilityType(MonsterAbilityType type) const {
    return _monsterSpecialAbility->MonsterSpecialAbilityType == type;
}

void MonsterController::SetAtk() {
    const auto& stage = *_monsterManager->stageTable;
    const float bodyRate = IsMonsterBoss() ? stage.BossMonsterBodyAtkUpRate : stage.MonsterBodyAtkUpRate;
    // The stage rate is a percentage on top of the table value: 20 with a rate of 15 becomes 23.
    atkBody = KX_Util::GetRoundValue(AddPercent(_monsterTable->AtkBody, bodyRate));
    if (IsMonsterBoss()) return;  // the boss script sets the damage of its attacks
    atkWeapon = KX_Util::GetRoundValue(
        AddPercent(static_cast<float>(_monsterTable->WeaponAtk), stage.MonsterWeaponAtkUpRate));
}

void MonsterController::SetMaxHp() {
    const auto& stage = *_monsterManager->stageTable;
    // Hit points are cut off rather than rounded like the attack values: 105 with a rate of 10
    // gives 115.5 and thus 115.
    InitHp(Truncate(
        AddPercent(_monsterTable->Hp, IsMonsterBoss() ? stage.BossMonsterHpUpRate : stage.MonsterHpUpRate)));
}

// Computed on each call, so the start or end of an aura counts from the next hit on. The aura
// bonus comes first, then each boss mode increase builds on the one before: at a rate of 10 and a
// count of 2, 100 becomes 110 and then 121. The fraction is dropped only at the end.
int MonsterController::AddAtkBonuses(int value) const {
    float atk = _ability->GetAtk(static_cast<float>(value));
    for (int i = Helper::RunState::Get().bossModeMonsterAtkUpCount; i > 0; --i)
        atk = AddPercent(atk, Constants::MONSTER_ATK_UP_RATE_FOR_BOSS_MODE);
    return Truncate(atk);
}

float MonsterController::GetWeaponCoolDown() const {
    // The script decides for a rushing boss; the range in the table is for all others.
    if (const BaseMonsterBoss* boss = RushingBoss()) return boss->GetWeaponCoolDown();
    return Util::RandomRange(_monsterTable->MinWeaponCoolDown, _monsterTable->MaxWeaponCoolDown);
}

float MonsterController::GetMoveSpeed() const { return _ability->GetMoveSpeed(_moveSpeed); }

// ---- one step

void MonsterController::OnStep() {
    const HeroManager& heroes = *_inGameManager->heroManager;
    // Returns without StopSliding, since the velocity from the hit has to carry the monster until
    // KnockCo ends the push.
    if (isDie || _isKnockback) return;
    if (heroes.heroController->isDie || _weaponAction->IsBusy()) return StopSliding();
    // The monster waits for its first move, summons others or is a wall. Status effects go on, but
    // movement, attacks, the boss script and the ability pause.
    if (_moveSpeed <= 0) {
        StopSliding();
        return _statuses->UpdateSpecialEffect();
    }
    if (!_enableMove) return;

    MovePlan plan;
    plan.position = GetTransform().Position().XY();
    plan.target = heroes.heroMoveTransform->transform.Position().XY();
    // The longest way for this step, after speed-up and slowing: 2 units per second and a step of
    // 0.02 seconds give 0.04 units.
    plan.maxDistance = _statuses->SlowDown(GetMoveSpeed()) * static_cast<float>(App().time.step);
    _movement->Step(plan);
    _weaponAction->Step(plan);
    // Asked again because the weapon step just above may have begun an attack, which then takes
    // precedence over moving and turning.
    if (_weaponAction->IsBusy()) return;
    Move(plan);
    Face(plan);
    _statuses->UpdateSpecialEffect();
    // Status effects can cost hit points, so the monster may have been defeated just now; neither
    // boss script nor ability may act then.
    if (isDie) return;
    if (_baseMonsterBoss) _baseMonsterBoss->BossStepUpdate();
    _ability->Step();
}

void MonsterController::Move(MovePlan& plan) {
    // A rush or a wandering monster has its own destination, so plan.nextPosition must already be
    // filled by the component steps. Otherwise the monster heads for the hero and stays put at
    // 0.15 units or less.
    if (!_weaponAction->IsRushing() && !_movement->IsWandering()) {
        const bool isCloseEnough = Distance(plan.position, plan.target) <= STOP_DISTANCE;
        plan.nextPosition =
            isCloseEnough ? plan.position : MovePlan::Towards(plan.position, plan.target, plan.maxDistance);
    }
    // Tested after the plan is complete: whatever it says, a monster that is held in place drops
    // it and loses any velocity.
    if (_statuses->Has(Lightning) || _movement->IsHoldingStill() || isBossAttack) return StopSliding();
    _rigidbody2D->MovePosition(plan.nextPosition);
}

// Ends the slide after a hit or a push by other monsters.
void MonsterController::StopSliding() { _rigidbody2D->SetVelocity({}); }

// Uses the same precedence as Move, rush before wandering before hero, so that the monster looks
// where it goes. When it holds still, it keeps its last direction.
void MonsterController::Face(const MovePlan& plan) {
    if (_weaponAction->IsRushing()) return CheckRotation(plan.position, _weaponAction->RushTarget());
    if (_movement->IsWandering()) return CheckRotation(plan.position, _movement->WanderTarget());
    if (!_movement->IsHoldingStill()) CheckRotation(plan.position, plan.target);
}

void MonsterController::CheckRotation(Vector2 from, Vector2 to) {
    // A target straight above or below counts as right.
    const Quaternion turn = to.x < from.x ? LEFT : Quaternion();
    Transform& transform = charRotationTransform->transform;
    if (transform.LocalRotation() != turn) transform.SetLocalRotation(turn);
}

Vector2 MonsterController::LookAndTargetHero() {
    const Vector2 hero = _inGameManager->heroManager->heroMoveTransform->transform.Position().XY();
    CheckRotation(GetTransform().Position().XY(), hero);
    return hero;
}

// ---- status

void MonsterController::SetStatus(CharacterStatus status) {
    if (IsDie() || status == _status) return;
    // Stored before the switch, so that a further SetStatus(Die) during the call to Die is ignored
    // as unchanged.
    _status = status;
    switch (status) {
        case CharacterStatus::Idle:
            return SetPlayAni(_monsterTable->AniNameIdle);
        case CharacterStatus::Attack:
            return SetPlayAni(_monsterTable->AniNameAttack);
        case CharacterStatus::Attack2:
            return SetPlayAni(_monsterTable->AniNameAttack2);
        case CharacterStatus::Die:
            return _death->Die();
        case CharacterStatus::Move:
            // Clears velocity left from before and lifts a block set through SetEnableMove, either
            // of which would disturb the walk.
            StopSliding();
            SetEnableMove(true);
            return SetPlayAni(_monsterTable->AniNameMove);
        default:
            return;
    }
}

void MonsterController::RestartStatus(CharacterStatus status) {
    // Passing through None gets around the test for an unchanged status in SetStatus. A defeated
    // monster keeps its status, and SetStatus then does nothing.
    if (!IsDie()) _status = CharacterStatus::None;
    SetStatus(status);
}

// Despawned monsters count as well, so a task that is still waiting cannot change the status of an
// inactive one.
bool MonsterController::IsDie() const { return isDie || !Owner().IsActive(); }

void MonsterController::SetMoveType(MonsterMoveType moveType, float escapeDistance) {
    _weaponAction->ResetRushMove();
    _movement->SetMoveType(moveType, escapeDistance);
    if (moveType == MonsterMoveType::Random) bodyCollider->SetTrigger(true);
}

void MonsterController::SetWeaponActionType(MasterData::WeaponActionType type) {
    _weaponAction->SetWeaponActionType(type);
}

void MonsterController::SetMoveSpeed() {
    _weaponAction->ResetRushMove();
    _movement->ResetEscape();
    // For a boss, the call only resets the rush and the escape.
    if (!IsMonsterBoss()) _moveSpeed = _monsterTable->MoveSpeed;
}

// ---- appearance

void MonsterController::SetMonsterColor() {
    const auto& stage = *_monsterManager->stageTable;
    // Both colour lists of the stage hold the ordinary monster at index 0 and the boss at index 1.
    const std::size_t side = IsMonsterBoss() ? 1 : 0;
    InitCharacterColor(Helper::ColorHelper::GetTint(stage.MonsterEyeColor.at(side)),
                       Helper::ColorHelper::GetTint(stage.MonsterBodyColor.at(side)));
}

void MonsterController::SetAttackEyeAndBodyColor() { SetBodyColor(ATTACK_COLOR); }

// Called for each shot, so it must not allocate memory.
void MonsterController::SetBodyColor(Color color) {
    // The names are separated by a bar: "eye|body" colours two slots. Each view points into the
    // string of the table row, so nothing is copied. A slot that the skin lacks is logged, and the
    // rest are still coloured.
    for (const auto part : std::views::split(_monsterTable->BodyColorSlotsName, '|')) {
        const std::string_view slot(part.begin(), part.end());
        if (!_skeleton->SetSlotColor(slot, color))
            Log::Verbose("MonsterController", "SetBodyColor SkinName: {0}에는 slot: {1} 이 없다.",
                         _monsterTable->SkinName, slot);
    }
}

// ---- hits

void MonsterController::SetDamage(int add, bool isCri, float knockBack, Vector3 attackPos,
                                  SpecialAbility ability) {
    // Recorded before the hit points change, because AddHp may start the death at once.
    _death->SetLastHit(ability);
    Helper::AudioHelper::Play(Helper::Fx::monster_hit_defaut_01);
    // Bosses take the damage but are never pushed.
    if (IsMonsterBoss()) return AddHp(add, isCri);
    float push = SpecialAbilities::GetKnockBackValueFromData(knockBack);
    const Vector3 away = (GetTransform().Position() - attackPos).Normalized();
    // Damage is negative: 10 hit points and an add of -12 make this the last hit. The push goes to
    // MonsterDeath before AddHp starts the death, and no KnockCo is needed.
    if (_nowHp + static_cast<float>(add) <= 0) {
        _death->SetKnockbackDie(away, push);
        return AddHp(add, isCri);
    }
    // A monster that is already sliding, rushing or aiming gets no impulse. KnockCo(0) then has no
    // duration, so a second hit ends the current slide instead of extending it.
    if (_isKnockback || _weaponAction->IsRushing() || _weaponAction->IsAiming()) push = 0;
    _isKnockback = true;
    _rigidbody2D->AddImpulse(away.XY() * push);
    AddHp(add, isCri, /*isCheckDie=*/false);  // KnockCo does that
    KnockCo(push).Forget();
}

// The monster slides and does nothing until the push is over, or until a further hit ends it.
Task<> MonsterController::KnockCo(float knockBack) {
    const float duration = knockBack == 0 ? 0 : _inGameManager->gameSettingsInstaller->knockBackDuration;
    co_await Delay(duration, _inGameManager->Token());
    // Leaves the velocity alone here, as StopSliding would cut short the push given to the body.
    if (isDie) co_return;  // a later hit has defeated it and pushes the body away
    StopSliding();
    _isKnockback = false;
    // Makes up for the check that SetDamage suppressed, now that the slide is over.
    if (_nowHp == 0) SetStatus(CharacterStatus::Die);
}

void MonsterController::AddHp(int add, bool isCri, bool isCheckDie, bool isInstantDeath) {
    // Comes before the test for defeat, so a critical hit helps the hero even if the monster has
    // no hit points left.
    if (isCri) CheckSpecialAbilityForCri();
    if (isDie || _nowHp <= 0) return;
    // The lower limit is exactly 0, which the comparisons with 0 here and in KnockCo rely on. The
    // floating number shows the full add: healing 13 at 95 of 100 ends at 100 but displays 13.
    _nowHp = std::clamp(_nowHp + static_cast<float>(add), 0.0f, _maxHp);
    if (_baseMonsterBoss) _baseMonsterBoss->SetHp(_nowHp);
    if (add != 0) isInstantDeath ? SetFloatingInstantDeath() : SetFloatingDamage(add, isCri);
    if (add < 0) {
        // Needs the new _nowHp, so it follows the change. Instant death skips it, as the monster
        // should not become a wall on the way.
        if (!isInstantDeath) _ability->CheckAbsoluteDefence();
        ShowHit();
    }
    if (_baseMonsterBoss) baseMiniHpBar->SetHp(_nowHp);  // hidden for all others
    // With isCheckDie false, the caller must see to the death itself, as SetDamage does through
    // KnockCo.
    if (isCheckDie && _nowHp == 0) SetStatus(CharacterStatus::Die);
}

// A boss flashes only now and then: with six weapons it would be white for much of the fight, and its attack
// warnings would be hard to see.
void MonsterController::ShowHit() {
    constexpr float BETWEEN_FLASHES = 0.9f;  // seconds; bosses only
    if (GameSteps() < _nextFlashStep) return;
    // For other monsters the next flash is allowed at once, so each hit shows. At 50 steps per
    // second a boss waits about 45 steps.
    _nextFlashStep = GameSteps() + (IsMonsterBoss() ? GameStepsIn(BETWEEN_FLASHES) : 0);
    SetHit();
}

void MonsterController::CheckSpecialAbilityForCri() {
    constexpr auto TYPE = SpecialAbility::CriThenAddAtkSpeedRate;
    // The result is null when no equipped item grants the ability, and the critical hit then has
    // no extra effect. Otherwise the item supplies both strength and cooldown.
    if (const auto* ability = _equipmentViewModel->CheckEquippedGradeSpecialData(TYPE))
        _inGameManager->heroManager->heroController
            ->ActivateAbilityFor(TYPE, ability->SpecialAbilityValue, ability->CoolDownTime)
            .Forget();
}

void MonsterController::SetSpecialStatus(SpecialAbility ability, float specialValue, float specialDamage,
                                         float criRate) {
    // A rushing monster takes on no new status effect. Those it already has continue, and
    // SetOffSpecialStatus can still end them during the rush.
    if (!_weaponAction->IsRushing())
        _statuses->SetSpecialStatus(ability, specialValue, specialDamage, criRate);
}

void MonsterController::SetOffSpecialStatus(SpecialAbility ability) {
    _statuses->SetOffSpecialStatus(ability);
}

void MonsterController::SetActiveMonsterSpecialEffect(MonsterAbilityType type, bool isActive, float value) {
    _ability->SetActiveMonsterSpecialEffect(type, isActive, value);
}

void MonsterController::DespawnFromAllDestoryAsync() { _death->DespawnFromAllDestoryAsync(); }
}  // namespace Brisel
