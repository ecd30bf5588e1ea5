/*
 * Makes the forwarding component, written in the header, known to the engine.
 */
#include "extras/game/WeaponAniEventController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponAniEventController)
}
