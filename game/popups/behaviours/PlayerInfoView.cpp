/*
 * Registers the component, whose only method is an empty one in the header.
 */
#include "game/popups/behaviours/PlayerInfoView.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(PlayerInfoView)
}
