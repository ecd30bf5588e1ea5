/*
 * Forwards animation events to the weapon; an event that arrives without a weapon is dropped.
 */
#include "game/battle/weapons/WeaponAniEventController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponAniEventController)

void WeaponAniEventController::OnEventAni(WeaponAniEvent aniEvent) {
    if (_baseWeapon) _baseWeapon->OnEventAni(aniEvent);
}
}  // namespace Brisel
