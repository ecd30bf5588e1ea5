// There is a new version. Whoever may wait can go on without it; whoever must have it finds one button, which
// leads to it and leaves the notice where it is.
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
    Engine::Ref<Engine::Text> textVersion;  // on the parcel

    BOOST_DESCRIBE_CLASS(AppUpdatePopupController, (PopupController), (), (), (requireUpdatePanel, textVersion))
};
}  // namespace Brisel
