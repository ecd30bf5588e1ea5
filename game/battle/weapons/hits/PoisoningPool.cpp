/*
 * Runs a puddle from Init until its time is up: a separate collider does the poisoning, and OnStep
 * removes the object.
 */
#include "game/battle/weapons/hits/PoisoningPool.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/hits/PoisoningPoolRangeCollider.h"
#include "game/player/equipment/SpecialAbilities.h"

namespace Brisel {
ENGINE_COMPONENT(PoisoningPool)

void PoisoningPool::Init(InGameManager& inGameManager, float poolDuration, float poolRadius,
                         float attackDuration, float attackDamage) {
    _inGameManager = &inGameManager;
    _poolDuration = poolDuration;
    // The data gives a radius but the scale needs a width: 150 becomes 1.5 units, so the scale is
    // 3.
    const float diameter =
        Helper::SpecialAbilities::GetRangeValueFromData(poolRadius) * 2;  // it is drawn 1 unit wide
    GetTransform().SetLocalScale({diameter, diameter, 1});
    attackRangeCollider->Init(*this, attackDuration, attackDamage);
    _flowTime.Restart();
}

void PoisoningPool::OnStep() {
    if (_flowTime.Step(_poolDuration)) Destroy();
}

void PoisoningPool::Destroy() { _inGameManager->DestroyEtc(Owner()); }
}  // namespace Brisel
