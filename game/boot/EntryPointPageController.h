// The splash screen. Behind it the rules are loaded, the view models made ready, and the language chosen;
// then, but not before it has been seen for a while, the title begins.
#pragma once
#include "engine/base/DateTime.h"
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class EntryPointPageController : public VelmorGames::Navigation::PageController {
public:
    Engine::Task<> OnTransitionCompleteAsync() override;
    // For runs that begin in another scene: all that those rely on, and a player who can fight. He is a new
    // one, and nothing of him is stored.
    static void Prepare(Installer::ProjectInstaller& projectInstaller);

private:
    Engine::Task<> InitializeAsync();
    static void LoadRules(Installer::ProjectInstaller& projectInstaller);
    static void LoadMasterData();
    static void CheckLanguage();
    static void SetLanguage(int index);
    static void StartAppServer();

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    float showTime = 1.6f;  // seconds that it stays at least
    Engine::DateTime _startTime;

    BOOST_DESCRIBE_CLASS(EntryPointPageController, (PageController), (), (), (showTime))
};
}  // namespace Brisel
