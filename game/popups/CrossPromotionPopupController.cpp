#include "game/popups/CrossPromotionPopupController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(CrossPromotionPopupController)
}  // namespace Brisel
