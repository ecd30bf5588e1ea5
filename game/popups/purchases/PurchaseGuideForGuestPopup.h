// Before a guest pays for what lasts, he should sign in. Its parameters: title, the name of the product, and
// action, which goes on with the purchase as soon as he has signed in.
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
