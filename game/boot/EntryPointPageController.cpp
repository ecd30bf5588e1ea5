#include "game/boot/EntryPointPageController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/boot/BackendLink.h"
#include "game/boot/TitlePageController.h"
#include "game/lobby/LobbyPageController.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/FirstOutfit.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/tables/GameDefine.h"
#include "game/tables/TsvTableData.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using namespace Define::GameDefine;
ENGINE_COMPONENT(EntryPointPageController)

namespace {
constexpr const char* LOG = "EntryPointPageController";
constexpr double LONGEST_HICCUP = 60;  // seconds in which his provider may know him again
// What he has not been told yet since he signed in.
struct Untold {
    bool isDuplicateLogin = true, isSignedOut = true;
};

// Whoever is signing in, changes his account or gets a new one hears of it anyway.
bool IsPlaying() {
    return !RunState::Get().IsRestart && KX_ServerDataManager::Instance().AreLoaded() &&
           !AccountChange::IsUnderWay() && !BackendLink::Instance().IsHomeless();
}

bool IsAtHome() {
    return RunState::Get().gameMode == MasterData::GameMode::Auto &&
           VelmorGames::Navigation::SingleNavigation::Instance().GetTopViewName() == ToText(Page::GamePage);
}
}  // namespace

Task<> EntryPointPageController::OnTransitionCompleteAsync() {
    _startTime = TimeHelper::Now();
    co_await InitializeAsync();
}

Task<> EntryPointPageController::InitializeAsync() {
    co_await Delay(0.1);
    ZantorSDK::ZantorClient::OnSessionConflict() = [] { OnSessionConflict().Forget(); };
    ZantorSDK::ZantorClient::OnAccountGone() = [] {
        if (IsPlaying()) BeginAgain();
    };
    ZantorSDK::ZantorClient::OnSignedInAgain() = [] {
        if (IsPlaying()) BackendLink::Instance().CatchUp().Forget();
    };
    ZantorSDK::ZantorClient::OnSignInNeeded() = [] { AskToSignIn().Forget(); };
    App().writesLog = false;
    Log::Verbose(LOG, "InitializeAsync");
    try {
        LoadRules(*_projectInstaller);
        StartAppServer();
    } catch (const std::exception& error) {
        // Without these the game cannot begin, and whoever has to find out why needs the reason.
        App().device.WriteLog(LogChannel::Error, error.what());
        throw;
    }
    // Somebody may have set the clock back.
    const double elapsed = std::max(0.0, (TimeHelper::Now() - _startTime).TotalSeconds());
    if (elapsed < showTime) co_await Delay(showTime - elapsed);
    NavigationHelper::ChangeScene(Scene::Title, NavigationHelper::SpawnParam(), TransitionType::Fade);
}

void EntryPointPageController::Prepare(Installer::ProjectInstaller& projectInstaller) {
    LoadRules(projectInstaller);
    TitlePageController::ShareViews();
    TitlePageController::LoadResource();
    auto& player = App().project.Resolve<ViewModel::PlayerViewModel>();
    FirstOutfit::Complete();
    RunState::Get().gameMode = LobbyPageController::ChooseMode(player);
    player.SetPlayedTutorial(true);  // nobody is there to read the hints to the first floor
}

void EntryPointPageController::LoadRules(Installer::ProjectInstaller& projectInstaller) {
    LoadMasterData();
    projectInstaller.InitializeViewModel();
    CheckLanguage();
}

void EntryPointPageController::LoadMasterData() {
    if (MasterData::TsvTableData::IsLoaded()) return;
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
}

// The game brings its own along, unless the first scene names another.
void EntryPointPageController::StartAppServer() {
    std::string& address = VelmorGames::ServerConnector::Instance().serverUrl;
    if (address.empty()) address = BackendLink::Instance().StartAppServer();
    VelmorGames::ServerHelper::SetUrl(address);
}

// ---- the language

void EntryPointPageController::CheckLanguage() {
    int index = DataHelper::LanguageIndex();
    Log::Verbose(LOG, "CheckLanguage language: {0}", static_cast<eLanguage>(index));
    if (index < 0 || index >= static_cast<int>(aLanguage.size())) {
        const auto known = std::find(aLanguage.begin(), aLanguage.end(), App().device.Language());
        index = known == aLanguage.end() ? 0 : static_cast<int>(known - aLanguage.begin());
        DataHelper::SetLanguageIndex(index);
    }
    SetLanguage(index);
}

void EntryPointPageController::SetLanguage(int index) {
    const std::string language = aLanguage[static_cast<std::size_t>(index)];
    LocalizeHelper::SetCurrentLanguage(language);
    Log::Verbose(LOG, "SetLanguage Application.systemLanguage : {0}, strLang: {1}", App().device.Language(),
                 language);
}

void EntryPointPageController::ExpectSessionConflict(bool isExpected) {
    App().Get<Untold>() = {isExpected, isExpected};
}

void EntryPointPageController::BeginAgain() {
    if (auto* battle = App().scenes.FindFirst<InGameManager>()) battle->CancelCTS();
    DataHelper::RestartGame();
}

// Until he does, all that he has done since waits on this device. At home he loses nothing by it, and he may say no: the
// next start asks him anyway.
Task<> EntryPointPageController::AskToSignIn() {
    if (!IsPlaying() || !std::exchange(App().Get<Untold>().isSignedOut, false)) co_return;
    co_await Delay(LONGEST_HICCUP, Clock::Real);
    co_await WaitUntil([] { return IsAtHome() || !IsPlaying(); });
    if (!IsPlaying()) co_return;
    if (!DataHelper::AuthenticationRepository().IsExpired()) {
        App().Get<Untold>().isSignedOut = true;
        co_return;
    }
    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("title", LocalizeHelper::FromPopup("NotFoundAccountPopup_Title"))
                                    .Set("info", LocalizeHelper::FromPopup("Sign_In_Again_Info"))
                                    .Set("picture", "Account")
                                    .Set("didOk", [] { BeginAgain(); }));
}

Task<> EntryPointPageController::OnSessionConflict() {
    if (!std::exchange(App().Get<Untold>().isDuplicateLogin, false)) co_return;
    auto& parameters = NavigationHelper::SpawnParam()
                           .Set("info", LocalizeHelper::FromPopup("Duplicate_Login_Info"))
                           .Set("picture", "Account")
                           .Set("enableOk", false)
                           .Set("enableCancel", false)
                           .Set("isPause", true);
    try {
        co_await NavigationHelper::PushPopupAsync(Popup::CommonPopup, parameters);
    } catch (
        const OperationCancelled&) {  // the scene has changed before he saw it: the next refusal says it again
        App().Get<Untold>().isDuplicateLogin = true;
    }
}
}  // namespace Brisel
