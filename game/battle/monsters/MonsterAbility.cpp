/*
 * Runs the timed and hit-point abilities of one monster and applies the aura effects it receives.
 * Step uses the timer _flowTime to count speed-ups or to start a summoning task, while
 * CheckAbsoluteDefence reacts to lost hit points. Results reach MonsterController in two ways: it
 * asks for adjusted values through GetMoveSpeed and GetAtk, or this code sets its status and speed
 * directly. Init must follow OnCreate and precede Step, GetMoveSpeed and CheckAbsoluteDefence,
 * which read _row without a null check.
 */
#include "game/battle/monsters/MonsterAbility.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/effects/EffectScale.h"
#include "game/battle/effects/ParticleAndDestroy.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/monsters/MonsterSpecialEffectAreaCollider.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(EffectScale)
ENGINE_COMPONENT(MonsterAbility)

namespace {
const std::string POWER_BUFF = "Buff_MagicPower", HEAL_BUFF = "Buff_MagicHeal";
constexpr float MAX_SPEED_FACTOR = 2;
constexpr float SUMMON_DELAY = 1, SUMMON_INTERVAL = 0.5f;  // seconds
}  // namespace

void MonsterAbility::OnCreate() { _monster = &Owner().Need<MonsterController>(); }

void MonsterAbility::Init(const MasterData::MonsterSpecialAbilityTable& row) {
    // Only the address is kept, so the row must stay in place for as long as this monster uses it.
    _row = &row;
    _flowTime.Restart();
    _speedSteps = 0;
    // A flag left over from the previous use would block the ability: both are tested to ignore a
    // second activation.
    _isActiveAbsoluteDefence = _isActiveMagicPower = false;
    ClearSpecialAbilityBuffParent();
    if (monsterSpecialEffectAreaCollider) monsterSpecialEffectAreaCollider->Init(*_monster, row);
}

void MonsterAbility::Step() {
    if (_row->MonsterSpecialAbilityType == Type::IncreaseSpeed) TickMonsterSpecialAbilityIncreaseSpeed();
    if (_row->MonsterSpecialAbilityType == Type::MonsterCreatorA) TickMonsterSpecialAbilityMonsterCreatorA();
}

float MonsterAbility::GetMoveSpeed(float speed) const {
    if (_row->MonsterSpecialAbilityType != Type::IncreaseSpeed) return speed;
    // Steps add up on the base speed and do not compound. With speed 2 and Value2 10, three steps
    // give 2 + 2 * 3 * 10 * 0.01 = 2.6; from ten steps on the result stays at the cap of 4.
    const float grown = speed + speed * static_cast<float>(_speedSteps) * _row->Value2 * 0.01f;
    return std::min(grown, speed * MAX_SPEED_FACTOR);
}

float MonsterAbility::GetAtk(float atk) const {
    return _isActiveMagicPower ? atk + _magicPowerIncreaseRate * atk * 0.01f : atk;
}

// Below the limit of hit points (Value1, percent) the monster becomes an immovable wall until it is defeated.
void MonsterAbility::CheckAbsoluteDefence() {
    if (_row->MonsterSpecialAbilityType != Type::AbsoluteDefence || _isActiveAbsoluteDefence) return;
    const float hp = _monster->GetNowHp();
    // The limit itself counts: with Value1 30 and 200 hit points at most, the wall starts at 60
    // but not at 61 (30.5 percent). A monster without hit points is left to die instead.
    if (hp <= 0 || _row->Value1 < hp * 100 / _monster->GetMaxHp()) return;
    _isActiveAbsoluteDefence = true;
    // With speed 0, MonsterController::OnStep returns before movement and attacks. The flag set
    // above keeps SetStartMove from giving the speed back.
    _monster->SetMoveSpeed(0);
    _monster->SetStatus(CharacterStatus::Attack);
    _monster->SetFreeze(true);
}

void MonsterAbility::TickMonsterSpecialAbilityIncreaseSpeed() {
    if (_flowTime.Every(_row->Value1)) ++_speedSteps;
}

void MonsterAbility::TickMonsterSpecialAbilityMonsterCreatorA() {
    // The task runs on its own over many steps. It sets the speed to 0, and OnStep does not call
    // Step at that speed, so no second summoning starts meanwhile.
    if (_flowTime.Every(_row->Value1)) CreateMonsterFromMonsterSpecialAbilityMonsterCreatorA().Forget();
}

// The monster stops meanwhile, and its cooldown restarts afterwards. MonsterManager spawns the others, so
// that they all appear even if this monster is defeated.
Task<> MonsterAbility::CreateMonsterFromMonsterSpecialAbilityMonsterCreatorA() {
    const auto token = _inGameManager->Token();
    // A fraction counts as one more monster: 2.1 summons 3.
    const int amount = static_cast<int>(std::ceil(_row->Value2));
    // Read before the speed is set to 0 below, and restored at the end.
    const float speed = _monster->GetOwnMoveSpeed();
    _monster->SetStatus(CharacterStatus::Idle);
    _monster->SetMoveSpeed(0);
    _monster->GetMonsterManager()
        ->CreateSummonedMonsters(static_cast<int>(_row->Value3), amount, GetTransform().Position(),
                                 SUMMON_INTERVAL, SUMMON_DELAY)
        .Forget();
    co_await Delay(SUMMON_DELAY, token);
    for (int i = 0; i < amount; ++i) {
        // SetStatus would ignore the second Attack in a row, so the animation is restarted for
        // each summoned monster. Three of them keep this one standing for 1 + 3 * 0.5 = 2.5
        // seconds.
        _monster->RestartStatus(CharacterStatus::Attack);
        co_await Delay(SUMMON_INTERVAL, token);
    }
    _flowTime.Restart();
    _monster->SetMoveSpeed(speed);
    _monster->SetStatus(CharacterStatus::Move);
}

void MonsterAbility::SetActiveMonsterSpecialEffect(Type type, bool isActive, float value) {
    if (type == Type::MagicHeal && isActive) {
        // Healing is a single event, so its end needs no handling and value is not used. In stage
        // 5 it restores 5 * 2 + 3 = 13 hit points; AddHp limits the total to the maximum.
        _monster->AddHp(_monster->PlayerData().stageData.SelectStage * 2 + 3);
        CreateMonsterSpecialAbilityBuff(type, /*isAutoDestroy=*/true);
    }
    // Bonuses do not stack: while one is active, a further start changes neither the rate nor the
    // effect, and the first end switches it off.
    if (type != Type::MagicPower || isActive == _isActiveMagicPower) return;
    _isActiveMagicPower = isActive;
    _magicPowerIncreaseRate = value;
    if (isActive)
        _particleAndDestroyForMagicPower = CreateMonsterSpecialAbilityBuff(type, /*isAutoDestroy=*/false);
    else if (_particleAndDestroyForMagicPower)
        std::exchange(_particleAndDestroyForMagicPower, nullptr)->Destroy();
}

// Returns null if the effect cannot be loaded; the ability itself works without it.
ParticleAndDestroy* MonsterAbility::CreateMonsterSpecialAbilityBuff(Type type, bool isAutoDestroy) try {
    // As a child of the buff parent, the effect is also removed by ClearSpecialAbilityBuffParent,
    // even where the caller keeps no pointer to it, as for healing.
    SceneObject& buff = _inGameManager->LoadEffect(type == Type::MagicPower ? POWER_BUFF : HEAL_BUFF,
                                                   *monsterSpecialAbilityBuffParent);
    const float scale = buff.Need<EffectScale>().effectScale;
    buff.transform.SetLocalScale(Vector3(scale, scale, 1));
    buff.transform.SetLocalPosition({});
    auto& particles = buff.Need<ParticleAndDestroy>();
    particles.Play(*_inGameManager, isAutoDestroy);
    return &particles;
} catch (const std::exception& failure) {
    Log::Warning("MonsterController",
                 fmt::format("CreateMonsterSpecialAbilityBuff LoadEffect Exception: {}", failure.what()));
    return nullptr;
}

void MonsterAbility::ClearSpecialAbilityBuffParent() {
    // This removes the power effect too, so its pointer is dropped with it; otherwise the end of
    // the aura would call Destroy on a despawned effect.
    _inGameManager->DespawnAllBelow(*monsterSpecialAbilityBuffParent);
    _particleAndDestroyForMagicPower = nullptr;
}
}  // namespace Brisel
