// The title screen. It runs the steps of the start one after another, from the player's consent to the loaded
// save, shows their progress and then opens the lobby. A soft restart skips the consent and the start of
// services.
//
// No step may block the start silently. Each step handles expected problems, such as a missing network; any
// other failure is shown to the player, and OK repeats the step.
#pragma once
#include "engine/ui/Text.h"
#include "game/boot/CustomConfig.h"
#include "game/boot/Login.h"
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class TitlePageController : public VelmorGames::Navigation::PageController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    Engine::Task<> OnTransitionCompleteAsync() override;
    void SetProgress(int value);
    static void GoLobby();

    // ---- also needed by runs that start in another scene
    static void ShareViews();    // toasts and the network's progress
    static void LoadResource();  // the templates of the battle

private:
    using Step = Engine::Task<> (TitlePageController::*)();
    Engine::Task<> RunStep(Step step);
    Engine::Task<> InitializeAsync();
    Engine::Task<> InitializeAsync1();             // at the first start
    Engine::Task<> InitializeAfterRestartAsync();  // after a soft restart
    Engine::Task<> InitializeAsync2();             // after either of them

    Engine::Task<> CheckNetworkAsync();  // completes when there is a network
    Engine::Task<> CheckAgree();
    Engine::Task<> InitializeVelmorServiceAsync();
    Engine::Task<> ScheduleNotifications();
    // Sign in to the platform's game service if necessary. didResult is called once the player is signed in.
    static void CheckStoreLogin(const std::function<void()>& didResult = {});
    static bool IsStoreLogined();
    static void SetStoreLogIn(std::function<void()> didResult);
    Engine::Task<> LoadResourceAsync();

    // ---- the app server
    Engine::Task<> RequestAppService();
    Engine::Task<> CheckServerVersion();
    Engine::Task<> ReadConfig();
    Engine::Task<> CheckMaintenanceAsync();

    // ---- the player
    Engine::Task<> LoginAsync();
    Engine::Task<> ShowProblem(Login::Problem problem);
    Engine::Task<> ShowNotice(std::string term, const char* picture);
    Engine::Task<> OpenNotFoundAccountPopup();  // completes when the player wants to retry

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    Engine::Ref<Engine::Text> textProgress;
    std::string serverUrl;  // backend address from the app server; empty if it named none
    std::optional<Maintenance> _maintenance;

    BOOST_DESCRIBE_CLASS(TitlePageController, (PageController), (), (), (textProgress))
};
}  // namespace Brisel
