/*
 * Passes the animation event on to the linked MonsterDieBlood, which then despawns its own object.
 */
#include "game/battle/monsters/MonsterDieBloodAniEventController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/monsters/MonsterDieBlood.h"

namespace Brisel {
ENGINE_COMPONENT(MonsterDieBloodAniEventController)

void MonsterDieBloodAniEventController::OnEventAni() { dieBlood->OnEventAni(); }
}  // namespace Brisel
