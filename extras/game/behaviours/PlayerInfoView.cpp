/*
 * Makes the view known to the engine as a component.
 */
#include "extras/game/behaviours/PlayerInfoView.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(PlayerInfoView)
}
