#include "game/player/NameChange.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/SavedRecord.h"
#include "game/tables/Constants.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using Engine::App;

namespace {
struct Question {
    std::string name;
    int edits = 0;  // before it; one more by now: he has paid elsewhere
    BOOST_DESCRIBE_CLASS(Question, (), (name, edits), (), ())
};
struct OnItsWay {
    bool isAsked = false;
};

ZantorSDK::IAuthenticationRepository& Session() { return Helper::DataHelper::AuthenticationRepository(); }
std::string Key() { return "NameAskedFor" + Session().PlayerId(); }
ViewModel::PlayerViewModel& Player() { return App().project.Resolve<ViewModel::PlayerViewModel>(); }

void Pay() {
    const int price =
        Player().playerData.NameEditCount == 0 ? 0 : MasterData::Constants::CHANGE_NICKNAME_COST;
    Player().AddCurrency(MasterData::CurrencyType::Coin, -price, false);
    Player().AddNameEditCount();
}
}  // namespace

Engine::Task<bool> NameChange::Ask(std::string name) {
    const std::string key = Key();
    const Question question{name, Player().playerData.NameEditCount};
    App().device.Preferences().SetString(key, Engine::ToJson(question));
    App().Get<OnItsWay>().isAsked = true;
    const auto ticket = std::make_shared<ZantorSDK::CallTicket>();
    const bool isChanged = co_await KX_ServerDataManager::Instance().Kept() &&
                           co_await ZantorSDK::ZantorClient::ChangeNicknameAsync(name, {}, ticket);
    App().Get<OnItsWay>().isAsked = false;
    // Another player is here by now, or he is himself about to be loaded.
    if (key != Key() || !KX_ServerDataManager::Instance().AreLoaded()) co_return isChanged;
    if (isChanged) Pay();
    if (isChanged || ticket->IsRefused()) App().device.Preferences().DeleteKey(key);
    co_return isChanged;
}

void NameChange::Settle() {
    Question question;
    const std::string asked = App().device.Preferences().GetString(Key());
    if (asked.empty() || App().Get<OnItsWay>().isAsked) return;
    const bool isRead = ViewModel::LoadRecord(asked, question);
    if (isRead && question.name == Session().Nickname() &&
        question.edits == Player().playerData.NameEditCount)
        Pay();
    App().device.Preferences().DeleteKey(Key());
}
}  // namespace Brisel
