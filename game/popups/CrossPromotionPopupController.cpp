#include "game/popups/CrossPromotionPopupController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(CrossPromotionPopupController)

void CrossPromotionPopupController::OnCreate() {
    PopupController::OnCreate();
    btnBlind->onClick.Subscribe(*this, [this] { OnClickClose(); });
}
}  // namespace Brisel
