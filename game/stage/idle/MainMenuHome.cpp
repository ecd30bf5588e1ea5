/*
 * Registers the home menu as a component; it has no logic.
 */
#include "game/stage/idle/MainMenuHome.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(MainMenuHome)
}  // namespace Brisel
