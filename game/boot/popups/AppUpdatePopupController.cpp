/*
 * Fills the update panel with the server's version and its update state, and hands it the two
 * actions for its buttons. Closing reports Cancel to whoever opened the popup, while updating only
 * opens a link.
 */
#include "game/boot/popups/AppUpdatePopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"

namespace Brisel {
using Helper::LocalizeHelper;
using VelmorGames::ServerConnector;
ENGINE_COMPONENT(AppUpdatePopupController)

void AppUpdatePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The back key would be a way round a required update, so it stays off until OnClick_Close
    // turns it on again.
    SetActiveBackKey(false);
    const ServerConnector& server = ServerConnector::Instance();
    const std::string version = server.ServerVersion();
    textVersion->SetText(version);
    requireUpdatePanel->SetUpdatePanel(
        server.VersionState(), Engine::Format(LocalizeHelper::FromPopup("App_Update_Info"), version), "",
        [this] { OnClick_Update(); }, [this] { OnClick_Close(); });
    requireUpdatePanel->SetButtonString(LocalizeHelper::FromPopup("App_Update"),
                                        LocalizeHelper::FromPopup("Not_Now"));
}

void AppUpdatePopupController::OnClick_Close() {
    SetActiveBackKey(true);
    SetResult(VelmorGames::Navigation::DialogResult::Cancel);
    OnClickClose();
}

// Sets no result and closes nothing, so the popup is still open when the player comes back.
void AppUpdatePopupController::OnClick_Update() { VelmorGames::ServerHelper::OpenRedirectionLinkThisApp(); }
}  // namespace Brisel
