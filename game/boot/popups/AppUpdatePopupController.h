// Announces a new version of the game. The player can skip an optional update. For a required one, the only
// button opens the store, and the popup stays open.
#pragma once
#include "packages/navigation/views/PopupController.h"
#include "packages/services/web/RequireUpdatePanel.h"

namespace Brisel {
class AppUpdatePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Close();
    void OnClick_Update();

private:
    Engine::Ref<VelmorGames::Server::RequireUpdatePanel> requireUpdatePanel;
    Engine::Ref<Engine::Text> textVersion;  // on the picture of the parcel

    BOOST_DESCRIBE_CLASS(AppUpdatePopupController, (PopupController), (), (),
                         (requireUpdatePanel, textVersion))
};
}  // namespace Brisel
