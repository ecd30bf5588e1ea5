// Shared by the account popups: linking and leaving accounts, one change at a time, and the notice that
// restarts the game.
//
// After leaving an account, the models still hold its progress, which must not reach the next one. So nothing
// is saved or sent until the next sign-in.
#pragma once
#include <functional>
#include <string>
#include "engine/core/Task.h"
#include "game/screens/ViewNames.h"
#include "packages/zantor/session/LoginProvider.h"

namespace Brisel {
class InGameManager;

class AccountChange {
public:
    // While it exists, the progress overlay blocks touches and the back key.
    class InProgress {
    public:
        InProgress();
        InProgress(const InProgress&) = delete;
        ~InProgress();
    };
    static bool IsInProgress();

    static Engine::Task<> WaitForUploads();  // waits up to 3 s for uploads
    // Links the login to the current account (UseSource), or switches to the account that the login already
    // has (UseDest). Returns false, without a change, if the backend refuses or does not reply.
    static Engine::Task<bool> Link(ZantorSDK::LoginProvider provider, std::string providerKey,
                                   ZantorSDK::AccountLinkKind kind);
    static void LeaveAccount();
    static void LogOut();  // pending changes wait until this player signs in again

    // Closes the popup, even if others have opened above it during the sign-in.
    static void Close(Helper::Popup popup);
    static std::function<void()> RestartAction(InGameManager& battle);
    // Shows a notice whose only button, OK, restarts the game.
    static void ShowRestartNotice(const std::string& info, std::function<void()> restart);
    static void ShowLinkFailed();
};
}  // namespace Brisel
