/*
 * Shows either the promotion or the empty notice, depending on the server connector's answer. It
 * is asked once for each push, so a later change shows only at the next opening.
 */
#include "game/popups/CrossPromotionPopupController.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerConnector.h"

namespace Brisel {
ENGINE_COMPONENT(CrossPromotionPopupController)

void CrossPromotionPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    const bool hasGames = VelmorGames::ServerConnector::Instance().CanCallScrollPromotion();
    emptyObj->SetActive(!hasGames);
    promotionObj->SetActive(hasGames);
}
}  // namespace Brisel
