/*
 * Keeps the purchase action while the guest is sent to sign in. OnPush takes it from the
 * parameters, and OK closes this popup and hands the action on to the account popup; it is not run
 * here.
 */
#include "game/popups/PurchaseGuideForGuestPopup.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/screens/NavigationHelper.h"

namespace Brisel {
using Helper::NavigationHelper;
using Helper::Popup;
ENGINE_COMPONENT(PurchaseGuideForGuestPopup)

void PurchaseGuideForGuestPopup::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    textTitle->SetText(parameters.GetValueOrDefault("title", ""));
    didAction = parameters.GetValue<std::function<void()>>("action");
}

void PurchaseGuideForGuestPopup::OnClick_Ok() {
    OnClickClose();
    // The action is moved out of the member, so it can be handed over once for each push.
    NavigationHelper::PushPopup(
        Popup::AccountPopup,
        NavigationHelper::SpawnParam().Set("pause_popup", nullptr).Set("action", std::move(didAction)));
}
}  // namespace Brisel
