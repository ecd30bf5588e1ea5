// What the account popups share: one change at a time, the farewell to an account, and the notice that starts the
// game again.
//
// Whoever has left an account must not write into the next one, and his screens still hold his progress. So from
// the moment at which the backend has agreed, nothing is saved or sent any more until the next sign-in.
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
    // While it lives, touches and the back key rest behind the progress veil.
    class UnderWay {
    public:
        UnderWay();
        UnderWay(const UnderWay&) = delete;
        ~UnderWay();
    };
    static bool IsUnderWay();

    static Engine::Task<> LetSavesArrive();  // for 3 s at most
    // Ties the login to the account that plays here (UseSource), or leaves that for the one behind the login
    // (UseDest). False, and nothing has changed, if the backend refuses or does not answer.
    static Engine::Task<bool> Link(ZantorSDK::LoginProvider provider, std::string providerKey,
                                   ZantorSDK::AccountLinkKind kind);
    static void LeaveAccount();
    static void LogOut();  // he may come back on this device: what had not arrived waits for him

    // Wherever it lies: while he was away to sign in, others may have opened above it.
    static void Close(Helper::Popup popup);
    static std::function<void()> RestartAction(InGameManager& battle);
    // The notice has no way out but OK.
    static void TellRestart(const std::string& info, std::function<void()> restart);
    static void TellLinkFailed();
};
}  // namespace Brisel
