#include "game/boot/accounts/SessionEvents.h"
#include "game/battle/InGameManager.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/boot/BackendLink.h"
#include "game/player/DataHelper.h"
#include "game/player/GameEvents.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using ZantorSDK::ZantorClient;

namespace {
constexpr double SIGN_IN_GRACE = 60;  // seconds; the provider may accept the login again by itself
// Notices that the player has not seen since the last sign-in.
struct PendingNotices {
    bool signedOut = true;
};

// False while signing in or changing the account: those steps handle session problems themselves.
bool IsPlaying() {
    return !RunState::Get().IsRestart && KX_ServerDataManager::Instance().AreLoaded() &&
           !AccountChange::IsInProgress();
}

bool IsInCamp() {
    return RunState::Get().gameMode == MasterData::GameMode::Auto &&
           VelmorGames::Navigation::SingleNavigation::Instance().GetTopViewName() == ToText(Page::GamePage);
}
}  // namespace

void SessionEvents::Listen() {
    ZantorClient::OnSessionConflict() = [] { OnSessionConflict().Forget(); };
    ZantorClient::OnAccountMissing() = [] {
        if (IsPlaying()) RestartGame();
    };
    ZantorClient::OnSessionRenewed() = [] {
        if (IsPlaying()) BackendLink::Resync().Forget();
    };
    ZantorClient::OnSignInNeeded() = [] { AskToSignIn().Forget(); };
}

void SessionEvents::ExpectSessionConflict(bool isExpected) {
    App().Get<PendingNotices>() = {isExpected};
    RunState::Get().isSessionTakenOver = !isExpected;
}

void SessionEvents::RestartGame() {
    if (auto* battle = App().scenes.FindFirst<InGameManager>()) battle->CancelCTS();
    DataHelper::RestartGame();
}

// Until the player signs in again, changes are stored only on this device. Ask in camp, where a restart loses
// nothing. Declining is fine: the next start asks again.
Task<> SessionEvents::AskToSignIn() {
    if (!IsPlaying() || !std::exchange(App().Get<PendingNotices>().signedOut, false)) co_return;
    co_await Delay(SIGN_IN_GRACE, Clock::Real);
    co_await WaitUntil([] { return IsInCamp() || !IsPlaying(); });
    if (!IsPlaying()) co_return;
    if (!DataHelper::AuthenticationRepository().IsExpired()) {
        App().Get<PendingNotices>().signedOut = true;
        co_return;
    }
    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("title", LocalizeHelper::FromPopup("NotFoundAccountPopup_Title"))
                                    .Set("info", LocalizeHelper::FromPopup("Sign_In_Again_Info"))
                                    .Set("picture", "Account")
                                    .Set("didOk", [] { RestartGame(); }));
}

Task<> SessionEvents::OnSessionConflict() {
    if (std::exchange(RunState::Get().isSessionTakenOver, true)) co_return;
    GameEvents::GameLeft();  // offline time starts now, however long the notice stays open
    auto& parameters = NavigationHelper::SpawnParam()
                           .Set("info", LocalizeHelper::FromPopup("Duplicate_Login_Info"))
                           .Set("picture", "Account")
                           .Set("enableOk", false)
                           .Set("enableCancel", false)
                           .Set("isPause", true);
    try {
        co_await NavigationHelper::PushPopupAsync(Popup::CommonPopup, parameters);
    } catch (const OperationCancelled&) {
        // The scene changed before the notice was open. The next refused call shows it.
        RunState::Get().isSessionTakenOver = false;
    }
}
}  // namespace Brisel
