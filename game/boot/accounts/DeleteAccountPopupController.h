// Deletes the account with all progress. The player must type "ok" to confirm.
#pragma once
#include "engine/ui/controls/TextInput.h"
#include "game/battle/InGameManager.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class DeleteAccountPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Ok();
    void OnChangeInput();

private:
    static Engine::Task<> DeleteAccount(std::function<void()> restart);  // outlives the popup

    Engine::Ref<Engine::Button> btnOk;
    Engine::Ref<Engine::TextInput> inputField;
    Engine::Inject<InGameManager> _inGameManager;
    std::function<void()> _actionRestartGame;

    BOOST_DESCRIBE_CLASS(DeleteAccountPopupController, (PopupController), (OnClick_Ok, OnChangeInput), (),
                         (btnOk, inputField))
};
}  // namespace Brisel
