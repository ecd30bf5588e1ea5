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
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using ZantorSDK::ZantorClient;

namespace {
// False while signing in or changing the account: those steps handle session problems themselves.
bool IsPlaying() {
    return !RunState::Get().IsRestart && KX_ServerDataManager::Instance().AreLoaded() &&
           !AccountChange::IsInProgress();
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
}

void SessionEvents::ExpectSessionConflict(bool isExpected) {
    RunState::Get().isSessionTakenOver = !isExpected;  // OnSessionConflict does nothing while this is true
}

void SessionEvents::RestartGame() {
    if (auto* battle = App().scenes.FindFirst<InGameManager>()) battle->CancelCTS();
    DataHelper::RestartGame();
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
