/*
 * Links a login to the guest's account or logs the player out. Linking authenticates with the
 * provider, asks the backend whether that login already has an account, and then either links it
 * or hands the decision to ExistSaveDataPopup. Both flows are static coroutines that receive their
 * callbacks as copies, so they do not depend on the popup. They hold the shared progress lock
 * while they wait and release it before they open another popup or call back.
 */
#include "game/boot/accounts/AccountPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/player/DataHelper.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/stage/results/PausePopupController.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/account.pb.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using ZantorSDK::LoginProvider;
using ZantorSDK::ZantorClient;
ENGINE_COMPONENT(AccountPopupController)

namespace {
constexpr const char* LOG = "AccountPopupController";
}

void AccountPopupController::OnCreate() {
    PopupController::OnCreate();
    // This callback travels through SetConnectAccount and perhaps on to ExistSaveDataPopup, so it
    // may be called when this popup no longer exists. The reference is checked for that case.
    _onSuccessConnect = [self = Ref(this)] {
        if (self) self->OnSuccess_Connect();
    };
    _actionRestartGame = AccountChange::RestartAction(*_inGameManager);
}

void AccountPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Both parameters are optional, so their absence gives no warning and later code tests them
    // before use.
    _pausePopupController =
        parameters.GetValue<Ref<PausePopupController>>("pause_popup", parameters.NO_WARNING);
    _didAction = parameters.GetValueOrDefault("action", std::function<void()>(), parameters.NO_WARNING);
    // Guest means that no login is linked. It selects the connect part, any other provider the
    // logout part.
    const LoginProvider linked = RunState::Get().connectedAccountType;
    connectObj->SetActive(linked == LoginProvider::Guest);
    disConnectObj->SetActive(linked != LoginProvider::Guest);
    // Google is the one login offered here. The icons below still follow the linked provider, so
    // an Apple account is shown as such.
    btnConnectGoogle->SetActive(true);
    btnConnectApple->SetActive(false);
    googleIconObj->SetActive(linked == LoginProvider::Google);
    appleIconObj->SetActive(linked == LoginProvider::Apple);
}

// ---- linking

void AccountPopupController::OnClick_ConnectGoogle() { Connect(LoginProvider::Google); }
void AccountPopupController::OnClick_ConnectApple() { Connect(LoginProvider::Apple); }

void AccountPopupController::Connect(LoginProvider provider) {
    // A second tap during a running change is dropped, which keeps the lock from being taken
    // twice.
    if (AccountChange::IsInProgress()) return;
    SetConnectAccount(_onSuccessConnect, provider).Forget();
}

Task<> AccountPopupController::SetConnectAccount(std::function<void()> onSuccess, LoginProvider provider) {
    // An optional, so that the lock can be released before the end of the coroutine. If the
    // coroutine ends early by an exception, the destructor releases it.
    std::optional<AccountChange::InProgress> inProgress(std::in_place);
    Log::Verbose(LOG, "SetConnectAccount loginProvider: {0}", provider);
    const ZantorSDK::AuthResponse user = co_await ZantorClient::AuthenticateLoginProviderAsync(provider);
    Log::Verbose(LOG, "SetConnectAccount 0");
    // Stays empty if the provider's sign-in or the lookup fails. A reply whose exists() is false
    // is different: the login is free and can be linked.
    std::optional<ZantorSDK::Protos::Account::GetReply> found;
    if (user.Result()) {
        Log::Verbose(LOG, "SetConnectAccount 1");
        found = co_await ZantorClient::GetAccountAsync(provider, *user.ProviderKey());
        Log::Verbose(LOG, "SetConnectAccount 2");
    }
    // It may be the player's own account, if the reply to an earlier attempt was lost.
    const bool belongsToOther =
        found && found->exists() &&
        found->player().publicid() != DataHelper::AuthenticationRepository().PlayerId();
    // Linking with UseSource is not tried here, because the login has a save of its own and the
    // player must choose. For example, if player A is signed in and the reply names B, the choice
    // opens; if it names A, linking simply goes on.
    if (belongsToOther) {
        Log::Verbose(LOG, "SetConnectAccount 3");
        // The overlay would block touches on the new popup, and its buttons do nothing while a
        // change is in progress.
        inProgress.reset();
        NavigationHelper::PushPopup(Popup::ExistSaveDataPopup, NavigationHelper::SpawnParam()
                                                                   .Set("loginProvider", provider)
                                                                   .Set("authResponse", user)
                                                                   .Set("getAccountReply", *found)
                                                                   .Set("OnSuccess_Connect", onSuccess));
        co_return;
    }
    // An empty found skips the link and counts as a failure. A filled one implies that the sign-in
    // succeeded, so the provider key was already read above.
    const bool isLinked = found && co_await AccountChange::Link(provider, *user.ProviderKey(),
                                                                ZantorSDK::AccountLinkKind::UseSource);
    inProgress.reset();
    isLinked ? onSuccess() : AccountChange::ShowLinkFailed();
}

// Runs after a direct link or after the player kept this device's data in ExistSaveDataPopup. The
// pause popup is refreshed first, then this popup closes and the caller's action follows.
void AccountPopupController::OnSuccess_Connect() {
    if (_pausePopupController) _pausePopupController->RefreshAccountInfo();
    AccountChange::Close(Popup::AccountPopup);
    if (_didAction) _didAction();
}

// ---- logging out

void AccountPopupController::OnClick_Logout() {
    if (AccountChange::IsInProgress()) return;
    Logout(_actionRestartGame).Forget();
}

Task<> AccountPopupController::Logout(std::function<void()> restart) {
    std::optional<AccountChange::InProgress> inProgress(std::in_place);
    // Uploads need the signed-in account, so they get their time before LogOut signs out and
    // detaches the backend.
    co_await AccountChange::WaitForUploads();
    AccountChange::LogOut();
    inProgress.reset();
    // The lock is already released here, otherwise the player could not press OK.
    AccountChange::ShowRestartNotice(LocalizeHelper::FromPopup("Restart_Game_Noti"), restart);
}
}  // namespace Brisel
