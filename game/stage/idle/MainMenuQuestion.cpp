/*
 * Registers the help page as a component; it has no logic.
 */
#include "game/stage/idle/MainMenuQuestion.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(MainMenuQuestion)
}  // namespace Brisel
