/*
 * Runs the start-up behind the splash: rule tables first, then the view models that are set up
 * from LoadRules, then the language, then the address of the app server, and finally the change to
 * the title scene. Prepare shares LoadRules, so a run without this page gets the same tables, view
 * models and language. The server address is left in ServerConnector, where the title page reads
 * it again.
 */
#include "game/boot/EntryPointPageController.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/accounts/SessionEvents.h"
#include "game/boot/BackendLink.h"
#include "game/boot/TitlePageController.h"
#include "game/lobby/LobbyPageController.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/tables/GameDefine.h"
#include "game/tables/TsvTableData.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using namespace Define::GameDefine;
ENGINE_COMPONENT(EntryPointPageController)

namespace {
constexpr const char* LOG = "EntryPointPageController";
}  // namespace

Task<> EntryPointPageController::OnTransitionCompleteAsync() {
    _startTime = TimeHelper::Now();
    co_await InitializeAsync();
}

Task<> EntryPointPageController::InitializeAsync() {
    co_await Delay(0.1);  // shows the splash: loading blocks the frame loop
    SessionEvents::Listen();
    App().writesLog = false;
    Log::Verbose(LOG, "InitializeAsync");
    try {
        LoadRules(*_projectInstaller);
        StartAppServer();
    } catch (const std::exception& error) {
        // Fatal. The log is switched off here, so write the reason directly.
        App().device.WriteLog(LogChannel::Error, error.what());
        // Rethrowing skips the scene change below, so the title does not open after a failed load.
        throw;
    }
    // Negative if the clock was set back.
    const double elapsed = std::max(0.0, (TimeHelper::Now() - _startTime).TotalSeconds());
    // Loading counts towards showTime. With 1.6 and 0.5 seconds spent, including the delay at the
    // start, 1.1 seconds are left to wait; after 2 seconds there is no wait.
    if (elapsed < showTime) co_await Delay(showTime - elapsed);
    NavigationHelper::ChangeScene(Scene::Title, NavigationHelper::SpawnParam(), TransitionType::Fade);
}

void EntryPointPageController::Prepare(Installer::ProjectInstaller& projectInstaller) {
    LoadRules(projectInstaller);
    TitlePageController::ShareViews();
    TitlePageController::LoadResource();
    auto& player = App().project.Resolve<ViewModel::PlayerViewModel>();
    StartingEquipment::Complete();
    RunState::Get().gameMode = LobbyPageController::ChooseMode(player);
    player.SetPlayedTutorial(true);  // skip the hints of the first floor
}

void EntryPointPageController::LoadRules(Installer::ProjectInstaller& projectInstaller) {
    LoadMasterData();
    projectInstaller.InitializeViewModel();
    CheckLanguage();
}

void EntryPointPageController::LoadMasterData() {
    // Tables that are loaded already are kept, whereas LoadRules initialises the view models on
    // each call.
    if (MasterData::TsvTableData::IsLoaded()) return;
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
}

// Uses the game's own app server, unless the first scene names another one.
void EntryPointPageController::StartAppServer() {
    // A reference, so the address of a started server is written back to ServerConnector. A later
    // call finds it filled and does not start the server again.
    std::string& address = VelmorGames::ServerConnector::Instance().serverUrl;
    if (address.empty()) address = BackendLink::Instance().StartAppServer();
    VelmorGames::ServerHelper::SetUrl(address);
}

// ---- the language

void EntryPointPageController::CheckLanguage() {
    int index = DataHelper::LanguageIndex();
    Log::Verbose(LOG, "CheckLanguage language: {0}", static_cast<eLanguage>(index));
    // An index outside the list counts as no choice: with 3 languages, both -1 and 3 are replaced.
    // The device language is taken if it is listed, otherwise entry 0, and the result is stored
    // for the next start.
    if (index < 0 || index >= static_cast<int>(aLanguage.size())) {
        const auto known = std::find(aLanguage.begin(), aLanguage.end(), App().device.Language());
        index = known == aLanguage.end() ? 0 : static_cast<int>(known - aLanguage.begin());
        DataHelper::SetLanguageIndex(index);
    }
    SetLanguage(index);
}

// The index must lie within aLanguage, since it is used without a check; CheckLanguage corrects it
// before the call.
void EntryPointPageController::SetLanguage(int index) {
    const std::string language = aLanguage[static_cast<std::size_t>(index)];
    LocalizeHelper::SetCurrentLanguage(language);
    Log::Verbose(LOG, "SetLanguage Application.systemLanguage : {0}, strLang: {1}", App().device.Language(),
                 language);
}
}  // namespace Brisel
