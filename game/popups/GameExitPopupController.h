// Asks for confirmation before the game closes.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GameExitPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Ok();
    void OnClick_Cancel();

private:
    BOOST_DESCRIBE_CLASS(GameExitPopupController, (PopupController), (OnClick_Ok, OnClick_Cancel), (), ())
};
}  // namespace Brisel
