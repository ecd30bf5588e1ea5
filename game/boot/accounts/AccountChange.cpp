/*
 * Holds the steps that the account popups share. A popup keeps an InProgress while its request
 * runs, may wait for uploads, then links, leaves or logs out, and releases the lock before it
 * shows a notice or a failure. Leaving detaches the save backend and drops what was collected for
 * it, so the models can keep the old progress until the restart without sending it.
 */
#include "game/boot/accounts/AccountChange.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/OpenOrders.h"
#include "game/run/RunState.h"
#include "game/run/SaveCheck.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/utility/Util.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Helper;
using ZantorSDK::ZantorClient;

namespace {
constexpr double UPLOAD_TIMEOUT = 3;  // seconds
// Kept by the app rather than by a popup, so that all account popups see the same flag.
struct State {
    bool isInProgress = false;
};
ViewModel::PlayerViewModel& Player() { return Engine::App().project.Resolve<ViewModel::PlayerViewModel>(); }

// Sends pickups only in idle play: those of an unfinished floor are lost.
void SendPickups() {
    if (RunState::Get().gameMode == MasterData::GameMode::Auto)
        Player().SaveServerFromTempItemList().Forget();
}
}  // namespace

bool AccountChange::IsInProgress() { return Engine::App().Get<State>().isInProgress; }

// The flag is no counter: if two of these overlapped, the end of the first would unlock
// everything. Callers therefore test IsInProgress before they create one.
AccountChange::InProgress::InProgress() {
    Engine::App().Get<State>().isInProgress = true;
    SharedViews::SetNetworkProgress(true);
    NavigationHelper::LockBackKeyProcess(true);
}

AccountChange::InProgress::~InProgress() {
    Engine::App().Get<State>().isInProgress = false;
    SharedViews::SetNetworkProgress(false);
    NavigationHelper::LockBackKeyProcess(false);
}

Engine::Task<> AccountChange::WaitForUploads() {
    // Sent before the wait starts, so that the wait can cover these pickups too.
    SendPickups();
    // A wait that starts at 100.0 ends at 103.0 at the latest, and it does not report whether the
    // uploads finished.
    const double end = Engine::RealSeconds() + UPLOAD_TIMEOUT;
    co_await Engine::WaitUntil(
        [end] { return !KX_ServerDataManager::Instance().IsUploading() || Engine::RealSeconds() >= end; });
}

Engine::Task<bool> AccountChange::Link(ZantorSDK::LoginProvider provider, std::string providerKey,
                                       ZantorSDK::AccountLinkKind kind) {
    if (!co_await ZantorClient::LinkAccountAsync(provider, providerKey, kind)) co_return false;
    // Runs only after the backend has agreed, so a failed switch leaves the save state intact. It
    // also comes before the next co_await, which could let other code save the old progress under
    // the new account.
    if (kind == ZantorSDK::AccountLinkKind::UseDest) LeaveAccount();
    RunState::Get().connectedAccountType = provider;
    (void)co_await ZantorClient::SignInAsync();  // if it fails, the next call signs in by itself
    co_return true;
}

// Invalidates the save check, discards unsent changes and pickups and detaches the backend. The
// progress in the models is not touched here, hence the restart that follows.
void AccountChange::LeaveAccount() {
    SaveCheck::Invalidate();
    KX_ServerDataManager::Instance().DropPending();
    KX_ServerDataManager::Instance().SetBackend(nullptr);
    Player().ClearTempItemListForSendServer();
}

void AccountChange::LogOut() {
    SendPickups();  // the fight continued while uploads were running
    // Needs the current player, so it must run before the sign-out.
    OpenOrders::Instance().AssignToCurrentPlayer();
    ZantorClient::SignOut();
    KX_ServerDataManager::Instance().SetBackend(nullptr);  // keeps pending changes
    // Must follow the detaching above. LeaveAccount drops pending changes before it detaches,
    // which suits a switch or a deletion, but at a logout they have to be kept first.
    LeaveAccount();
}

void AccountChange::Close(Popup popup) {
    VelmorGames::Navigation::SingleNavigation::Instance().PopSpecific(Engine::ToText(popup)).Forget();
}

std::function<void()> AccountChange::RestartAction(InGameManager& battle) {
    // The action can run long after its creation, so it holds a checked reference: if the battle
    // is gone by then, only its cancellation is skipped.
    return [manager = Engine::Ref(&battle)] {
        if (manager) manager->CancelCTS();
        // The fight may have added pickups since the account was left. They must not survive into
        // the next session.
        Player().ClearTempItemListForSendServer();
        DataHelper::RestartGame();
    };
}

void AccountChange::ShowRestartNotice(const std::string& info, std::function<void()> restart) {
    // Stops the game while the notice waits for OK, as the current progress is about to be
    // discarded.
    VelmorGames::Utility::Util::PauseTime();
    NavigationHelper::PushPopup(Popup::CommonPopup, NavigationHelper::SpawnParam()
                                                        .Set("info", info)
                                                        .Set("didOk", std::move(restart))
                                                        .Set("enableCancel", false));
}

void AccountChange::ShowLinkFailed() {
    NavigationHelper::PushPopup(
        Popup::CommonPopup,
        NavigationHelper::SpawnParam().Set("info", LocalizeHelper::FromOption("Link_Account_Fail_Info")));
}
}  // namespace Brisel
