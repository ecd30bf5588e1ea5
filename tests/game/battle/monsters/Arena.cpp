/*
 * Applies the engine's component macro to ArenaPage and ArenaInstaller.
 */
#include "tests/game/battle/monsters/Arena.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(ArenaPage)
ENGINE_COMPONENT(ArenaInstaller)
}  // namespace Brisel
