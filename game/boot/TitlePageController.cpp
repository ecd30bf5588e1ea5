/*
 * Takes the player from the title to the lobby: services, configuration, maintenance notice,
 * battle templates and sign-in run one after another while the page shows a percentage. RunStep
 * wraps most of the steps, so a failure opens a popup and the same step starts again. A first
 * start goes through InitializeAsync1 and a restart through the shorter
 * InitializeAfterRestartAsync; both go on in InitializeAsync2. ReadConfig leaves the backend
 * address and the notice in members, which LoginAsync and CheckMaintenanceAsync use later.
 */
#include "game/boot/TitlePageController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BattleTemplates.h"
#include "game/boot/accounts/SessionEvents.h"
#include "game/player/DataHelper.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/IAPHelper.h"
#include "game/services/LocalNotifications.h"
#include "game/services/MediationHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/reminders/MobileNotificationConnector.h"
#include "packages/services/VelmorService.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using VelmorGames::ServerConnector;
using VelmorGames::ServerHelper;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(TitlePageController)

namespace {
constexpr const char* LOG = "TitlePageController";
constexpr double NETWORK_CHECK_INTERVAL = 0.1;  // seconds
constexpr double PROGRESS_PAUSE = 1;            // seconds in which the player can read the progress

Task<> WaitForNetwork() {
    while (!KX_Util::CheckConnectNetwork()) co_await Delay(NETWORK_CHECK_INTERVAL);
}

Parameters& Notice(const std::string& info, const char* picture) {
    return NavigationHelper::SpawnParam()
        .Set("info", info)
        .Set("picture", picture)
        .Set("enableCancel", false);
}

// Shown during the game. Pauses the fight until the player closes the notice, unless it was paused already.
Task<> ShowDiskFull() {
    // A change of the scene would cancel the notice.
    co_await WaitWhile(NavigationHelper::IsBusy);
    // Read before the popup opens, because the popup pauses the time. If the scale was already 0,
    // resuming is left to whoever paused it.
    const bool isRunning = App().time.scale == 1;
    co_await NavigationHelper::WaitForPopPushPopup(
        Popup::CommonPopup, Notice(LocalizeHelper::FromPopup("Disk_Full_Info"), "Disk").Set("isPause", true));
    if (isRunning) Util::ResumeTime();
}
}  // namespace

void TitlePageController::OnPush(Parameters& parameters) {
    PageController::OnPush(parameters);
    AudioHelper::StopNowBgm();
    AudioHelper::Play(Bgm::bgm_01);
    SetProgress(0);
}

Task<> TitlePageController::OnTransitionCompleteAsync() {
    // IsRestart is still valid here; InitializeAsync clears it later, once the steps that depend
    // on it are done.
    if (!RunState::Get().IsRestart) ShareViews();
    return InitializeAsync();
}

void TitlePageController::SetProgress(int value) { textProgress->SetText(Format("{0}%", value)); }

void TitlePageController::ShareViews() {
    auto& shared = App().Get<SharedViews>();
    shared.toastController = App().scenes.FindFirst<ToastController>();
    shared.networkProgress = &VelmorGames::Navigation::SingleNavigation::Instance().NetworkProgress();
}

// ---- the order of the steps

Task<> TitlePageController::RunStep(Step step) {
    // Repeats one step until it ends without an exception. Each attempt runs the step from its
    // beginning, so a step must tolerate that its first lines have run before.
    for (;;) {
        try {
            co_await (this->*step)();
            co_return;
        } catch (const OperationCancelled&) {
            // Cancellation is not a failure: handled like one, it would open the popup and run the
            // step again.
            throw;
        } catch (const std::exception& error) {
            App().device.WriteLog(LogChannel::Error, error.what());
        }
        // This part stands after the handler because co_await is not allowed inside a catch block.
        // The failed step may have left the network progress on, as a sign-up that throws within
        // the login does.
        SharedViews::SetNetworkProgress(false);
        co_await NavigationHelper::WaitForPopPushPopup(
            Popup::CommonPopup, Notice(LocalizeHelper::FromCommon("Error_Retry_Info"), "Disk"));
    }
}

Task<> TitlePageController::InitializeAsync() {
    DataHelper::SetIsCheat(false);
    Util::ResumeTime();  // a popup of the previous scene may have paused it
    co_await CheckNetworkAsync();
    SetProgress(10);
    if (RunState::Get().IsRestart)
        co_await RunStep(&TitlePageController::InitializeAfterRestartAsync);
    else
        co_await InitializeAsync1();
    SetProgress(40);
    // Cleared only now, so the branch above and OnTransitionCompleteAsync both see the same value.
    RunState::Get().IsRestart = false;
    co_await InitializeAsync2();
}

Task<> TitlePageController::InitializeAsync1() {
    co_await RunStep(&TitlePageController::CheckAgree);
    SetProgress(15);
    co_await RunStep(&TitlePageController::RequestAppService);
    SetProgress(20);
    co_await RunStep(&TitlePageController::InitializeVelmorServiceAsync);
    co_await RunStep(&TitlePageController::ScheduleNotifications);
}

Task<> TitlePageController::InitializeAfterRestartAsync() {
    co_await WaitForNetwork();
    co_await Delay(PROGRESS_PAUSE);
    SetProgress(20);
    // Comes before LoginAsync loads the save, so that the new session does not start on view
    // models filled by the previous one.
    _projectInstaller->InitializeViewModel();
    co_await ServerConnector::Instance().WaitForManuallyConnect();
    SetProgress(30);
    // The configuration is requested again, so a restart can pick up another backend address or a
    // new maintenance notice.
    co_await RequestAppService();
}

Task<> TitlePageController::InitializeAsync2() {
    co_await CheckNetworkAsync();
    App().Guard([] { CheckStoreLogin(); });  // in the background: the game does not depend on it
    SetProgress(45);
    // Comes before LoginAsync, so the notice appears before the player is signed in and the save
    // is loaded.
    co_await RunStep(&TitlePageController::CheckMaintenanceAsync);
    SetProgress(50);
    co_await RunStep(&TitlePageController::LoadResourceAsync);
    co_await RunStep(&TitlePageController::LoginAsync);
    co_await Delay(PROGRESS_PAUSE);
    co_await WaitUntil([] {  // the change of the scene would close a notice unread
        return !NavigationHelper::IsBusy() && NavigationHelper::IsTopMostView(Page::TitlePage);
    });
    GoLobby();
}

void TitlePageController::GoLobby() { NavigationHelper::ChangeScene(Scene::Lobby); }

// ---- the device and its services

Task<> TitlePageController::CheckNetworkAsync() {
    auto answer = DialogResult::Close;
    // The answer starts as Close, so the first pass depends on the network alone and a connected
    // device sees no popup. After that either Ok or a working connection ends the loop; another
    // answer while offline opens the popup again.
    while (answer != DialogResult::Ok && !KX_Util::CheckConnectNetwork())
        answer = co_await NavigationHelper::WaitForPopPushPopup(
            Popup::CommonPopup,
            Notice(LocalizeHelper::FromPopup("Network_Not_Reachable_Check_Please"), "Network")
                .Set("isCheckNetwork", true));
}

Task<> TitlePageController::CheckAgree() {
    if (!DataHelper::IsAgree()) co_await NavigationHelper::WaitForPopPushPopup(Popup::AgreePopup);
}

// The game starts even if a service does not; calls to that service then fail.
Task<> TitlePageController::InitializeVelmorServiceAsync() {
    Log::Verbose(LOG, "InitializePlatformAsync");
    co_await WaitForNetwork();
    // One try covers all the services, so an exception skips those that follow: if IAPHelper
    // throws, the progress stays at 25 and mediation is not set up. LoginAsync starts
    // VelmorService once more if it is not initialised by then.
    try {
        AnalyticsHelper::SetupService();
        SetProgress(25);
        IAPHelper::SetupService();
        SetProgress(30);
        MediationHelper::SetupService();
        SetProgress(35);
        co_await VelmorGames::VelmorService::Instance().InitializeAsync();
    } catch (const std::exception& error) {
        Log::Warning(LOG, Format("InitializePlatformAsync Login Exception: {0}", error.what()));
    }
    // Placed after the try, so the launch is reported even if a service has failed.
    AnalyticsHelper::AppLaunch();
}

Task<> TitlePageController::ScheduleNotifications() {
    VelmorGames::Notification::MobileNotificationConnector::Instance().ChangeNightNotificationEnable(true);
    LocalNotifications::LoadDailyPush();
    co_return;
}

// Calls didResult if the player is logged in already or the login succeeds, but not after a failed
// login. An empty function is accepted.
void TitlePageController::CheckStoreLogin(const std::function<void()>& didResult) {
    const bool isLogined = IsStoreLogined();
    Log::Verbose(LOG, "CheckStoreLogin isLogined : {0}", isLogined);
    if (!isLogined) return SetStoreLogIn(didResult);
    if (didResult) didResult();
}

bool TitlePageController::IsStoreLogined() {
    return VelmorGames::VelmorService::Instance().Game->IsLoggedIn();
}

void TitlePageController::SetStoreLogIn(std::function<void()> didResult) {
    // The callback holds its own copy of didResult, since SetStoreLogIn may have returned when the
    // reply arrives.
    VelmorGames::VelmorService::Instance().Login([didResult](bool done, const std::string& message) {
        if (!done) return Log::Verbose(LOG, "Set StoreLogIn Fail!! gameResStr : {0}", message);
        Log::Verbose(LOG, "Set StoreLogIn Success!!! gameRes : {0}", done);
        if (didResult) didResult();
    });
}

Task<> TitlePageController::LoadResourceAsync() {
    LoadResource();
    co_return;
}

// Static and without page state, so that EntryPointPageController::Prepare can call it without a
// title page. LoadResourceAsync only gives it the form that RunStep needs.
void TitlePageController::LoadResource() {
    auto& prefabSystem = App().project.Resolve<VelmorGames::Utility::PrefabSystem>();
    prefabSystem.Initialize();
    RegisterBattleTemplates(prefabSystem);
}

// ---- the app server

// If the app server does not reply, the game uses the backend that it knows.
Task<> TitlePageController::RequestAppService() {
    Log::Verbose(LOG, "InitializeVelmorSdkAsync");
    ServerHelper::SetUrl(ServerConnector::Instance().serverUrl);
    // The version check and the configuration have separate try blocks, so a failed check does not
    // keep the configuration from being read.
    try {
        co_await CheckServerVersion();
    } catch (const OperationCancelled&) {
        throw;
    } catch (const std::exception&) {  // the game also starts without the check
    }
    try {
        co_await ReadConfig();
    } catch (const OperationCancelled&) {
        throw;
    } catch (const std::exception& error) {
        Log::Warning(LOG, Format("RequestAppService config Exception: {0}", error.what()));
    }
}

Task<> TitlePageController::CheckServerVersion() {
    co_await ServerConnector::Instance().WaitForServerCheck();
    // The popup is awaited, so the configuration is requested only after it has closed.
    if (ServerConnector::Instance().IsNewVersion())
        co_await NavigationHelper::WaitForPopPushPopup(Popup::AppUpdatePopup);
}

Task<> TitlePageController::ReadConfig() {
    const auto config = co_await VelmorGames::Server::RemoteConfig::RequestAsync<CustomConfig>();
    if (!config) {
        Log::Warning(LOG, "RequestAppService config = null");
        // Without a configuration, serverUrl and _maintenance stay as they are. An empty serverUrl
        // makes Login use the game's own backend.
        co_return;
    }
    // The version must match an entry exactly. An unlisted version and a listed one with an empty
    // address both get default_live_server_ip.
    serverUrl = config->GetGameServerIp(App().device.AppVersion());
    const auto urlContains = [this](const char* part) { return serverUrl.find(part) != std::string::npos; };
    // The kind of server is read from the text of the address: a host called dev-1 selects the
    // notice for developers, while an empty address counts as live.
    const bool isDev = urlContains("dev") || urlContains("localhost");
    RunState::Get().isDevServer = isDev;
    _maintenance = config->GetMaintenance(isDev);
}

Task<> TitlePageController::CheckMaintenanceAsync() {
    if (!_maintenance || !_maintenance->active) co_return;
    const std::string& info = DataHelper::IsKorean() ? _maintenance->desc_kr : _maintenance->desc_default;
    co_await NavigationHelper::WaitForPopPushPopup(
        Popup::MaintenancePopup,
        NavigationHelper::SpawnParam().Set("enable_play", _maintenance->enable_play).Set("desc", info));
}

// ---- the player

Task<> TitlePageController::LoginAsync() {
    // A reference to the manager's own handler, so the assignments below take effect there. The
    // handler and the session conflict setting are switched off for the sign-in and set again only
    // when it has succeeded; if it throws, they stay off until a repeated attempt completes.
    std::function<void()>& onFullDisk = KX_ServerDataManager::Instance().OnFullDisk();
    onFullDisk = nullptr;  // this page reports a full disk itself
    SessionEvents::ExpectSessionConflict(false);
    // The callbacks capture this page, so it must exist until the whole save is loaded.
    co_await Login::SignInAndLoad(
        {.SetProgress = [this](int percent) { SetProgress(percent); },
         .ShowProblem = [this](Login::Problem problem) { return ShowProblem(problem); },
         .serverUrl = serverUrl});
    // Captures nothing, so the handler stays valid after this page is gone. The notice is not
    // awaited, because the handler is a plain function.
    onFullDisk = [] { ShowDiskFull().Forget(); };
    SessionEvents::ExpectSessionConflict(true);
    auto& services = VelmorGames::VelmorService::Instance();
    if (!services.IsInit()) services.InitializeAsync().Forget();  // the store refused the connection before
}

// The returned task completes when the player has dealt with the popup, and Login waits for it
// before the next attempt. The case left for the last line is NO_REPLY.
Task<> TitlePageController::ShowProblem(Login::Problem problem) {
    if (problem == Login::Problem::DISK) return ShowNotice("Disk_Full_Info", "Disk");
    if (problem == Login::Problem::SIGN_IN_FAILED) return OpenNotFoundAccountPopup();
    return ShowNotice("Network_Not_Reachable_Check_Please", "Network");
}

// The term is passed by value so that the coroutine owns it. ShowProblem returns the task without
// awaiting it, and a reference to the temporary string made from its literal would dangle by then.
Task<> TitlePageController::ShowNotice(std::string term, const char* picture) {
    co_await NavigationHelper::WaitForPopPushPopup(Popup::CommonPopup,
                                                   Notice(LocalizeHelper::FromPopup(term), picture));
}

Task<> TitlePageController::OpenNotFoundAccountPopup() {
    // Shared with the popup's action, because this function returns as soon as the popup is
    // pushed. The task completes only when that action runs.
    const auto retryRequested = std::make_shared<CompletionSource<>>();
    NavigationHelper::PushPopup(
        Popup::NotFoundAccountPopup,
        NavigationHelper::SpawnParam().Set("action", [retryRequested] { retryRequested->SetResult(); }));
    return retryRequested->GetTask();
}
}  // namespace Brisel
