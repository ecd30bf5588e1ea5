// The splash screen. Behind it the rules are loaded, the view models made ready and the language chosen;
// then, but not before it has been seen for a while, the climb begins.
#pragma once
#include "engine/base/DateTime.h"
#include "game/boot/ProjectInstaller.h"
#include "packages/navigation/views/PageController.h"

namespace Brisel {
class EntryPointPageController : public VelmorGames::Navigation::PageController {
public:
    Engine::Task<> OnTransitionCompleteAsync() override;
    // Rules, view models, language, battle templates, and a player who can fight: what every other scene
    // relies on.
    static void Prepare(Installer::ProjectInstaller& projectInstaller);

private:
    Engine::Task<> InitializeAsync();
    static void OnSessionConflict();  // the player has signed in elsewhere: the game says so, once, and rests
    static void LoadMasterData();
    static void CheckLanguage();
    static void SetLanguage(int index);
    static void ShareViews();
    static void RegisterTemplates();
    static void EquipNewPlayer();

    Engine::Inject<Installer::ProjectInstaller> _projectInstaller;
    float showTime = 1.6f;  // seconds that it stays at least
    Engine::DateTime _startTime;

    BOOST_DESCRIBE_CLASS(EntryPointPageController, (PageController), (), (), (showTime))
};
}  // namespace Brisel
