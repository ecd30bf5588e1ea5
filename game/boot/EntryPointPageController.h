// The splash screen. Meanwhile it loads the rule tables, initialises the view models and selects the
// language. Then it opens the title, after a minimum display time.
#pragma once
#include "engine/base/DateTime.h"
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class EntryPointPageController : public VelmorGames::Navigation::PageController {
public:
    Engine::Task<> OnTransitionCompleteAsync() override;
    // For runs that start in another scene, without a sign-in: sets up what the scenes need, and a new player
    // with a weapon, whose progress is not saved.
    static void Prepare(Installer::ProjectInstaller& projectInstaller);

private:
    Engine::Task<> InitializeAsync();
    static void LoadRules(Installer::ProjectInstaller& projectInstaller);
    static void LoadMasterData();
    static void CheckLanguage();
    static void SetLanguage(int index);
    static void StartAppServer();

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    float showTime = 1.6f;  // seconds; the minimum display time
    Engine::DateTime _startTime;

    BOOST_DESCRIBE_CLASS(EntryPointPageController, (PageController), (), (), (showTime))
};
}  // namespace Brisel
