// Asks a guest to sign in before buying an entitlement. Parameters: title: the name of the product; action:
// continues the purchase after the sign-in.
#pragma once
#include "engine/core/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class PurchaseGuideForGuestPopup : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ok();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::Text> textTitle;
    std::function<void()> didAction;

    BOOST_DESCRIBE_CLASS(PurchaseGuideForGuestPopup, (PopupController), (OnClick_Ok), (), (textTitle))
};
}  // namespace Brisel
