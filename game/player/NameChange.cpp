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
struct Unanswered {
    std::vector<std::string> names;
    int edits = 0;  // NameEditCount at the request; if it has risen since, another device has paid
    BOOST_DESCRIBE_CLASS(Unanswered, (), (names, edits), (), ())
};
struct OnItsWay {
    bool isAsked = false;
};

ZantorSDK::IAuthenticationRepository& Session() { return Helper::DataHelper::AuthenticationRepository(); }
std::string Key() { return "NameAskedFor" + Session().PlayerId(); }
ViewModel::PlayerViewModel& Player() { return App().project.Resolve<ViewModel::PlayerViewModel>(); }

Unanswered Load() {
    Unanswered asked;
    ViewModel::LoadRecord(App().device.Preferences().GetString(Key()), asked);
    return asked;
}

void Keep(const Unanswered& asked) {
    if (asked.names.empty())
        App().device.Preferences().DeleteKey(Key());
    else
        App().device.Preferences().SetString(Key(), Engine::ToJson(asked));
}

void Pay() {
    const int price =
        Player().playerData.NameEditCount == 0 ? 0 : MasterData::Constants::CHANGE_NICKNAME_COST;
    Player().AddCurrency(MasterData::CurrencyType::Coin, -price, false);
    Player().AddNameEditCount();
}
}  // namespace

Engine::Task<bool> NameChange::Ask(std::string name) {
    const Helper::PlayerCheck check;
    Unanswered asked = Load();
    asked.names.push_back(name);
    asked.edits = Player().playerData.NameEditCount;
    Keep(asked);
    App().Get<OnItsWay>().isAsked = true;
    const auto ticket = std::make_shared<ZantorSDK::CallTicket>();
    const bool isChanged = co_await KX_ServerDataManager::Instance().FlushToDisk() &&
                           co_await ZantorSDK::ZantorClient::ChangeNicknameAsync(name, {}, ticket);
    App().Get<OnItsWay>().isAsked = false;
    // Otherwise Settle() handles it after the next load.
    if (!check.IsSamePlayer() || !KX_ServerDataManager::Instance().AreLoaded()) co_return isChanged;
    if (isChanged) Pay(), asked.names.clear();
    if (ticket->IsRefused()) std::erase(asked.names, name);
    Keep(asked);
    co_return isChanged;
}

void NameChange::Settle() {
    const Unanswered asked = Load();
    if (App().Get<OnItsWay>().isAsked) return;
    const bool hasOne = std::count(asked.names.begin(), asked.names.end(), Session().Nickname()) > 0;
    if (hasOne && asked.edits == Player().playerData.NameEditCount) Pay();
    Keep({});
}
}  // namespace Brisel
