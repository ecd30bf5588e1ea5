// Before a guest pays for what lasts, he should sign in. Its parameters: title, the name of the product, and
// action, which goes on with the purchase as soon as he has signed in.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Engine {
class Text;
}

namespace Brisel {
class PurchaseGuideForGuestPopup : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ok();
    void OnClick_Cancel();

    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::Text> textTitle;
    Engine::Ref<Engine::Button> btnBlind, btnOk;
    std::function<void()> didAction;

    BOOST_DESCRIBE_CLASS(PurchaseGuideForGuestPopup, (PopupController), (), (), (textTitle, btnBlind, btnOk))
};
}  // namespace Brisel
