/*
 * Moves the attack to the target point first, then shows its warning there for the length of
 * attackTerm.
 */
#include "game/battle/monsters/attacks/MonsterCircleDelay.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(MonsterCircleDelay)

void MonsterCircleDelay::Init(Engine::Vector3 targetPos, float attackTerm, int atkValue) {
    GetTransform().SetPosition(targetPos);
    ShowWarning(attackTerm, atkValue);
}
}  // namespace Brisel
