/*
 * Holds only the component macro of the placeholder page, which has no logic here.
 */
#include "game/menus/equipment/MenuHeroManager.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/MainMenuEquipment.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(MenuHeroManager)
}  // namespace Brisel
