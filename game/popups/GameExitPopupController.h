// Asks whether to leave the game.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GameExitPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnClick_Ok();
    void OnClick_Cancel();

private:
    Engine::Ref<Engine::Button> btnBlind, btnCancel, btnOk;

    BOOST_DESCRIBE_CLASS(GameExitPopupController, (PopupController), (), (), (btnBlind, btnCancel, btnOk))
};
}  // namespace Brisel
