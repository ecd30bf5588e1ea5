/*
 * Asks the backend for a new nickname and charges for it once the player is known to have it.
 * Request() stores a note on the device before the call, pays on success and keeps the note if no
 * clear answer came. CompletePending() settles such a note after a load by comparing the session's
 * nickname and the edit count.
 */
#include "game/player/NameChange.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/SavedRecord.h"
#include "game/run/PlayerCheck.h"
#include "game/tables/Constants.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using Engine::App;

namespace {
// Names requested since the last load. The backend may have accepted any of them.
struct PendingNames {
    std::vector<std::string> names;
    int edits = 0;  // NameEditCount at the request; if it has risen since, another device has paid
    BOOST_DESCRIBE_CLASS(PendingNames, (), (names, edits), (), ())
};
// Shared through the application, so that CompletePending() can see a Request() that is still
// waiting.
struct RequestState {
    bool isInFlight = false;
};

ZantorSDK::IAuthenticationRepository& Session() { return Helper::DataHelper::AuthenticationRepository(); }
std::string Key() { return "NameAskedFor" + Session().PlayerId(); }
ViewModel::PlayerViewModel& Player() { return App().project.Resolve<ViewModel::PlayerViewModel>(); }

PendingNames Load() {
    PendingNames pending;
    ViewModel::LoadRecord(App().device.Preferences().GetString(Key()), pending);
    return pending;
}

void Save(const PendingNames& pending) {
    if (pending.names.empty())
        App().device.Preferences().DeleteKey(Key());
    else
        App().device.Preferences().SetString(Key(), Engine::ToJson(pending));
}

void Pay() {
    // Must be read before AddNameEditCount() raises the count: at 0 the change is free, from 1 on
    // it costs coins.
    const int price =
        Player().playerData.NameEditCount == 0 ? 0 : MasterData::Constants::CHANGE_NICKNAME_COST;
    Player().AddCurrency(MasterData::CurrencyType::Coin, -price, false);
    Player().AddNameEditCount();
}
}  // namespace

Engine::Task<bool> NameChange::Request(std::string name) {
    const Helper::PlayerCheck check;
    PendingNames pending = Load();
    pending.names.push_back(name);
    pending.edits = Player().playerData.NameEditCount;
    // Stored before the call, so that a crash during it still leaves a note to settle.
    Save(pending);
    App().Get<RequestState>().isInFlight = true;
    const auto ticket = std::make_shared<ZantorSDK::CallTicket>();
    const bool isChanged = co_await KX_ServerDataManager::Instance().FlushToDisk() &&
                           co_await ZantorSDK::ZantorClient::ChangeNicknameAsync(name, {}, ticket);
    App().Get<RequestState>().isInFlight = false;
    // After a change of the account or a new load, CompletePending() charges the price instead.
    if (!check.IsSamePlayer() || !KX_ServerDataManager::Instance().AreLoaded()) co_return isChanged;
    if (isChanged) Pay(), pending.names.clear();
    // Only a definite refusal removes the name. Without an answer it stays, as the change may have
    // gone through.
    if (ticket->IsRefused()) std::erase(pending.names, name);
    Save(pending);
    co_return isChanged;
}

void NameChange::CompletePending() {
    const PendingNames pending = Load();
    // The waiting Request() still needs its note, which Save({}) below would delete.
    if (App().Get<RequestState>().isInFlight) return;
    const bool hasNewName = std::count(pending.names.begin(), pending.names.end(), Session().Nickname()) > 0;
    // With a count of 2 at the request and 3 now, the change is already paid for, and nothing is
    // charged.
    if (hasNewName && pending.edits == Player().playerData.NameEditCount) Pay();
    Save({});
}
}  // namespace Brisel
