// The splash screen. Behind it the rules are loaded, the view models made ready, the language chosen, and the
// player signed in and his progress loaded; then, but not before it has been seen for a while, the climb
// begins.
#pragma once
#include "engine/base/DateTime.h"
#include "game/boot/Login.h"
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class EntryPointPageController : public VelmorGames::Navigation::PageController {
public:
    Engine::Task<> OnTransitionCompleteAsync() override;
    // Rules, view models, language, battle templates, and a player who can fight: what every other scene
    // relies on. He is a new one, and nothing of him is stored.
    static void Prepare(Installer::ProjectInstaller& projectInstaller);

private:
    Engine::Task<> InitializeAsync();
    static void OnSessionConflict();  // the player has signed in elsewhere: the game says so, once, and rests
    static Engine::Task<> AskToTryAgain(Login::Trouble trouble);
    static void LoadRules(Installer::ProjectInstaller& projectInstaller);
    static void LoadMasterData();
    static void CheckLanguage();
    static void SetLanguage(int index);
    static void ShareViews();
    static void RegisterTemplates();
    static void EquipPlayer();
    static void ChooseMode();

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    float showTime = 1.6f;  // seconds that it stays at least
    Engine::DateTime _startTime;

    BOOST_DESCRIBE_CLASS(EntryPointPageController, (PageController), (), (), (showTime))
};
}  // namespace Brisel
