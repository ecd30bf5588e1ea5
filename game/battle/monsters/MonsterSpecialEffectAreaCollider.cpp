/*
 * Gives a monster's aura its tag, size and timing from one ability row. Init switches the collider
 * on; for MagicHeal, OnStep then counts a random cooldown and starts a coroutine that turns the
 * collider off and on again. The coroutine also raises enableMagicHealBuff for the length of the
 * pulse. Init has to run before the row is read through GetRow.
 */
#include "game/battle/monsters/MonsterSpecialEffectAreaCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/InGameManager.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using MasterData::MonsterSpecialAbilityType;
ENGINE_COMPONENT(MonsterSpecialEffectAreaCollider)

namespace {
constexpr float PULSE = 0.05f;  // seconds off, then the same time on
}

void MonsterSpecialEffectAreaCollider::Init(BaseCharacter& baseCharacter,
                                            const MasterData::MonsterSpecialAbilityTable& row) {
    _baseCharacter = &baseCharacter;
    _monsterSpecialAbilityTable = &row;
    SetColliderTag(boost::describe::enum_to_string(row.MonsterSpecialAbilityType, ""));
    // The visible part has diameter 1, so its scale is twice the radius: a Value1 of 3 gives a
    // scale of 6 and a collider radius of 3.
    areaTransform->transform.SetLocalScale(Vector3(row.Value1 * 2, row.Value1 * 2, 0));
    SetRadius(row.Value1);
    SetActiveCollider(true);
    enableMagicHealBuff = false;
    _isFlowTime = row.MonsterSpecialAbilityType == MonsterSpecialAbilityType::MagicHeal;
    if (_isFlowTime) SetCoolDownTime();
}

void MonsterSpecialEffectAreaCollider::SetCoolDownTime() {
    const auto seconds = _monsterSpecialAbilityTable->RandomMinMaxValue;
    _coolDownTime = VelmorGames::Utility::Util::RandomRange(seconds.min, seconds.max);
    _flowTime.Restart();
}

void MonsterSpecialEffectAreaCollider::OnStep() {
    if (!_isFlowTime || !_flowTime.Step(_coolDownTime)) return;
    // The next cooldown counts from the start of this pulse, which itself takes 0.1 seconds.
    // Random values must stay above that, or two pulses overlap.
    SetCoolDownTime();
    AsyncMomentActiveColliderForMagicHeal().Forget();
}

// Switches the collider off and on, so that monsters inside enter it again.
Task<> MonsterSpecialEffectAreaCollider::AsyncMomentActiveColliderForMagicHeal() {
    const CancellationToken token = _inGameManager->Token();
    SetActiveCollider(false);
    co_await Delay(PULSE, token);
    // Set before the collider comes back on, so that the contacts this causes already find the
    // flag raised.
    enableMagicHealBuff = true;
    SetActiveCollider(true);
    co_await Delay(PULSE, token);
    enableMagicHealBuff = false;
}

Task<> MonsterSpecialEffectAreaCollider::AsyncMomentActiveCollider() {
    SetActiveCollider(true);
    co_await Delay(2 * PULSE, _inGameManager->Token());
    SetActiveCollider(false);
}

void MonsterSpecialEffectAreaCollider::SetColliderTag(const std::string& tag) {
    collider2d->Owner().SetTag(tag);
}
void MonsterSpecialEffectAreaCollider::SetRadius(float radius) { collider2d->SetRadius(radius); }
void MonsterSpecialEffectAreaCollider::SetActiveCollider(bool active) { collider2d->SetEnabled(active); }
}  // namespace Brisel
