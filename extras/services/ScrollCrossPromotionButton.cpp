/*
 * Keeps the button out of sight and disabled until the promotion request is over, then lets the
 * connector decide whether to offer it.
 */
#include "extras/services/ScrollCrossPromotionButton.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerConnector.h"

namespace VelmorGames {
ENGINE_COMPONENT(ScrollCrossPromotionButton)

void ScrollCrossPromotionButton::OnStart() {
    Offer(false);
    WaitForGames().Forget();
}

Engine::Task<> ScrollCrossPromotionButton::WaitForGames() {
    co_await ServerConnector::Instance().WaitForGetPromotion();
    Offer(ServerConnector::Instance().CanCallScrollPromotion());
}

// The object itself stays active; only input and the graphic are switched, and a button may lack
// the graphic.
void ScrollCrossPromotionButton::Offer(bool isOffered) {
    SetInteractable(isOffered);
    if (targetGraphic) targetGraphic->SetEnabled(isOffered);
}
}  // namespace VelmorGames
