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
constexpr float PULSE = 0.05f;  // seconds off, and as many in which it heals
}

void MonsterSpecialEffectAreaCollider::Init(BaseCharacter& baseCharacter,
                                            const MasterData::MonsterSpecialAbilityTable& row) {
    _baseCharacter = &baseCharacter;
    _monsterSpecialAbilityTable = &row;
    collider2d->Owner().SetTag(boost::describe::enum_to_string(row.MonsterSpecialAbilityType, ""));
    areaTransform->transform.SetLocalScale(Vector3(row.Value1 * 2, row.Value1 * 2, 0));
    collider2d->SetRadius(row.Value1);
    collider2d->SetEnabled(true);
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
    SetCoolDownTime();
    AsyncMomentActiveColliderForMagicHeal().Forget();
}

// Everybody inside comes in anew.
Task<> MonsterSpecialEffectAreaCollider::AsyncMomentActiveColliderForMagicHeal() {
    const CancellationToken token = _inGameManager->Token();
    collider2d->SetEnabled(false);
    co_await Delay(PULSE, token);
    enableMagicHealBuff = true;
    collider2d->SetEnabled(true);
    co_await Delay(PULSE, token);
    enableMagicHealBuff = false;
}
}  // namespace Brisel
