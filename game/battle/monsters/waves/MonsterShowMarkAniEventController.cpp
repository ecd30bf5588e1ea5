/*
 * Registers the relay for the mark's animation events with the engine.
 */
#include "game/battle/monsters/waves/MonsterShowMarkAniEventController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(MonsterShowMarkAniEventController)
}  // namespace Brisel
