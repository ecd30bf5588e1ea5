/*
 * Leads the player from the no-ads advertisement to the shop. OnPush stores the game page from the
 * popup's parameters, and OnClick_Ok needs it after closing the popup to reach the bottom menu and
 * select the shop there.
 */
#include "game/menus/shop/NoAdsPurchaseGuidePopup.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/GamePageController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenuController.h"

namespace Brisel {
ENGINE_COMPONENT(NoAdsPurchaseGuidePopup)

void NoAdsPurchaseGuidePopup::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    _gamePageController = parameters.GetValue<Engine::Ref<GamePageController>>("game_page");
}

void NoAdsPurchaseGuidePopup::OnClick_Ok() {
    OnClickClose();
    _gamePageController->autoModeController->bottomMenuController->SetSelectShop();
}
}  // namespace Brisel
