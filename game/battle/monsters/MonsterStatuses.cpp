/*
 * Keeps one slot for each status type and starts, ticks and ends the effects in them.
 * SetSpecialStatus maps an ability to a type and decides whether the new effect may replace the
 * running one. UpdateSpecialEffect then sends each active slot to UpdateDamage, which counts
 * ticks, or to UpdateTime, which counts seconds. Start and End change a slot together with its
 * mark, so other code should not write isOn directly.
 */
#include "game/battle/monsters/MonsterStatuses.h"
#include <map>
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/services/AudioHelper.h"
#include "game/tables/Constants.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::Fx;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterStatuses)

namespace {
constexpr float SECONDS_BETWEEN_TICKS = 1;
// The constant counts tenths of a second: 20 would give 2 seconds.
constexpr float LIGHTNING_TOLERANCE =  // seconds
    MasterData::Constants::MAX_WEAPON_SPECIAL_EFFECT_LIGHTNING_TOLERANCE_TIME * 0.1f;

struct AbilityStatus {
    BaseCharacter::SpecialStatusType type;
    Fx sound;
};
using Ability = BaseCharacter::SpecialAbility;
// Abilities that cause a status effect.
const std::map<Ability, AbilityStatus> STATUS_BY_ABILITY{
    {Ability::Burn, {BaseCharacter::Burn, Fx::monster_hit_fire}},
    {Ability::Lightning, {BaseCharacter::Lightning, Fx::monster_hit_Lightning}},
    {Ability::Frozen, {BaseCharacter::Frozen, Fx::monster_hit_ice}},
    {Ability::Bleeding, {BaseCharacter::Bleeding, Fx::monster_hit_bleeding}},
    {Ability::Poisoning, {BaseCharacter::Poisoning, Fx::monster_hit_poisoning}},
    {Ability::PoisoningPool, {BaseCharacter::PoisoningPool, Fx::None}},
    {Ability::SlowDown, {BaseCharacter::SlowDown, Fx::monster_hit_slow}},
};
// Also decides how Status::value is read: as remaining ticks for these four types, as a duration
// in seconds for the others.
bool CausesTickDamage(MonsterStatuses::Type type) {
    return type == BaseCharacter::Burn || type == BaseCharacter::Bleeding ||
           type == BaseCharacter::Poisoning || type == BaseCharacter::PoisoningPool;
}
}  // namespace

void MonsterStatuses::OnCreate() { _monster = &Owner().Need<MonsterController>(); }

void MonsterStatuses::InitSpecialStatus() {
    // End also hides the mark, so specialStatusObjs needs an entry for each type below Max.
    for (int type = 0; type < Type::Max; ++type) End(static_cast<Type>(type));
    _specialEffectLightningToleranceTime = 0;
}

void MonsterStatuses::SetMarkScale(Vector2 scale) {
    specialStatusParent->transform.SetLocalScale(Vector3(scale, 1));
}

void MonsterStatuses::SetSpecialStatus(SpecialAbility ability, float value, float damage, float criRate) {
    // Takes away exactly the current HP and starts no status, so the checks below do not apply.
    if (ability == SpecialAbility::InstantDeath)
        return _monster->AddHp(-static_cast<int>(_monster->GetNowHp()), false, true, /*isInstantDeath=*/true);
    const auto kind = STATUS_BY_ABILITY.find(ability);
    if (kind == STATUS_BY_ABILITY.end()) return;
    const auto [type, sound] = kind->second;
    // Plays even if one of the checks below then refuses the effect.
    if (sound != Fx::None) AudioHelper::Play(sound);
    const Status& status = _statuses[type];
    // Equal damage is refused too, so repeated hits do not refill the ticks. With a running damage
    // of 10, a new 10 is ignored, while 12 replaces the effect and its tick count.
    if (CausesTickDamage(type) && status.isOn && damage <= status.damage) return;  // keep the stronger effect
    // Lightning can be neither prolonged nor restarted until its tolerance time is over. Frozen
    // and SlowDown have no such check: a new hit replaces their remaining time.
    if (type == Type::Lightning && (status.isOn || GameSteps() < _specialEffectLightningToleranceTime))
        return;
    Start(type, value, damage, criRate);
}

void MonsterStatuses::SetOffSpecialStatus(SpecialAbility ability) {
    End(ability == SpecialAbility::PoisoningPool ? Type::PoisoningPool : Type::Burn);
}

void MonsterStatuses::Start(Type type, float value, float damage, float criRate) {
    // Replaces the whole slot, including flowTime, so the time counted for an earlier effect is
    // dropped.
    _statuses[type] = {
        .isOn = true, .value = value, .valueOrigin = value, .damage = damage, .criRate = criRate};
    specialStatusObjs[type]->SetActive(true);
}

void MonsterStatuses::End(Type type) {
    _statuses[type] = {};
    specialStatusObjs[type]->SetActive(false);
}

void MonsterStatuses::UpdateSpecialEffect() {
    for (int i = 0; i < Type::Max; ++i) {
        const auto type = static_cast<Type>(i);
        if (!_statuses[type].isOn) continue;
        CausesTickDamage(type) ? UpdateDamage(type) : UpdateTime(type);
    }
}

void MonsterStatuses::UpdateDamage(Type type) {
    Status& status = _statuses[type];
    if (!status.flowTime.Every(SECONDS_BETWEEN_TICKS)) return;
    // Fractions are cut off before the doubling: 7.9 becomes 7, and a critical bleeding tick takes
    // 14.
    int damage = static_cast<int>(status.damage);
    if (type == Type::Bleeding && Util::RandomPercentage(status.criRate)) damage *= 2;
    _monster->AddHp(-damage);
    // status refers to the slot itself, so it shows if the slot was cleared during AddHp. The
    // countdown must not go on in a cleared slot.
    if (!status.isOn) return;  // the damage has defeated it
    // A value of 3 gives three ticks. A value of 2.5 gives three as well, since it goes through
    // 1.5 and 0.5 before it falls below zero.
    if (--status.value <= 0) End(type);
}

void MonsterStatuses::UpdateTime(Type type) {
    Status& status = _statuses[type];
    if (!status.flowTime.Step(status.value)) return;
    End(type);
    // The tolerance starts when the effect ends, not when it begins, and is kept as a physics step
    // for the comparison in SetSpecialStatus.
    if (type == Type::Lightning)
        _specialEffectLightningToleranceTime = GameSteps() + GameStepsIn(LIGHTNING_TOLERANCE);
}

bool MonsterStatuses::IsSpecialStatus() const {
    return std::any_of(_statuses.begin(), _statuses.end(), [](const Status& status) { return status.isOn; });
}

float MonsterStatuses::SlowDown(float speed) const {
    namespace Constants = MasterData::Constants;
    // The two reductions multiply: with rates of 50 and 20, a speed of 10 falls to 5 and then to
    // 4, not to 3.
    if (Has(Type::Frozen))
        speed -= speed * Constants::MOVE_SPEED_RATE_FOR_WEAPON_SPECIAL_EFFECT_FROZEN * 0.01f;
    if (Has(Type::SlowDown))
        speed -= speed * Constants::MOVE_SPEED_RATE_FOR_WEAPON_SPECIAL_EFFECT_SLOW_DOWN * 0.01f;
    return speed;
}

void MonsterStatuses::CheckPoisoningPool() {
    const Status& poisoning = _statuses[Type::Poisoning];
    if (!poisoning.isOn) return;
    // Uses valueOrigin because value has been counted down: poison that began with 5 ticks and has
    // 2 left still passes on 5. Call this before InitSpecialStatus, which clears the slot.
    _monster->GetInGameManager().CreatePoisoningPool(
        _monster->GetTransform().Position(), std::trunc(poisoning.valueOrigin), std::trunc(poisoning.damage));
}
}  // namespace Brisel
