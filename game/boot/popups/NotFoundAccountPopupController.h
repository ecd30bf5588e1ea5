// Reports that signing in has failed. OK runs the parameter "action", which retries.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class NotFoundAccountPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnClick_Ok();

private:
    std::function<void()> _didAction;

    BOOST_DESCRIBE_CLASS(NotFoundAccountPopupController, (PopupController), (OnClick_Ok), (), ())
};
}  // namespace Brisel
