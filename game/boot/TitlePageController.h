// The title: it tells how far the game has been wound up, and does the winding. Its steps run one after
// another, from the player's consent to his loaded progress, and then the lobby opens. After a soft restart
// the player is not asked again what he was asked at the start, and the services run already.
//
// No step may hold up the game for ever without a word: what the world does to it is answered where it
// happens, and any other failure is told to the player, whose OK repeats the step.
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

    // ---- what runs without a title need as well
    static void ShareViews();    // toasts and the network's progress
    static void LoadResource();  // the templates of the battle

private:
    using Step = Engine::Task<> (TitlePageController::*)();
    Engine::Task<> Do(Step step);
    Engine::Task<> InitializeAsync();
    Engine::Task<> InitializeAsync1();      // at the first start
    Engine::Task<> InitializeAgainAsync();  // after a soft restart
    Engine::Task<> InitializeAsync2();      // then, in both cases

    Engine::Task<> CheckNetworkAsync();  // until there is one, and the player has seen it
    Engine::Task<> CheckAgree();
    Engine::Task<> InitializeVelmorServiceAsync();
    Engine::Task<> PlanNotifications();
    static void CheckStoreLogin();
    Engine::Task<> LoadResourceAsync();

    // ---- the app server
    Engine::Task<> RequestAppService();
    Engine::Task<> CheckServerVersion();
    Engine::Task<> ReadConfig();
    Engine::Task<> CheckMaintenanceAsync();

    // ---- the player
    Engine::Task<> LoginAsync();
    Engine::Task<> TellTrouble(Login::Trouble trouble);
    Engine::Task<> Tell(std::string term, const char* picture);
    Engine::Task<> OpenNotFoundAccountPopup();  // over when he wants to try again

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    Engine::Ref<Engine::Text> textProgress;
    int _progress = 0;      // percent
    std::string serverUrl;  // of the backend, as the app server wants it; empty if it has not said
    std::optional<Maintenance> _maintenance;

    BOOST_DESCRIBE_CLASS(TitlePageController, (PageController), (), (), (textProgress))
};
}  // namespace Brisel
