/*
 * Passes events of the attack animation on to MonsterBoss_05, so monster must be set before the
 * first one arrives.
 */
#include "game/battle/bosses/MonsterAtkAniEventController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/bosses/MonsterBoss_05.h"

namespace Brisel {
ENGINE_COMPONENT(MonsterAtkAniEventController)

void MonsterAtkAniEventController::OnEventAni(WeaponAniEvent aniEvent) { monster->OnEventAni(aniEvent); }
}  // namespace Brisel
