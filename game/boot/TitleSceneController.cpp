/*
 * Prepares the title scene: it gives the scene's container to the project-wide installer, applies
 * the stored sound and vibration settings, and names the title page as the root view.
 */
#include "game/boot/TitleSceneController.h"
#include "engine/templates/ComponentType.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/ConfigHelper.h"
#include "game/services/VibrationHelper.h"

namespace Brisel {
using Engine::App;
using Helper::AudioHelper;
using namespace VelmorGames::Navigation;
ENGINE_COMPONENT(TitleSceneController)

void TitleSceneController::InstallBindings(Engine::Container& container) {
    // The installer comes from the project container, so it is told which scene container to
    // target now.
    App().project.Resolve<Brisel::Installer::ProjectInstaller>().ChangeTargetSceneContainer(container);
}

Engine::Task<> TitleSceneController::InitializeAsync(Parameters*) {
    AudioHelper::SetBgmVolume(ConfigHelper::MusicVolume());
    AudioHelper::SetFxVolume(ConfigHelper::SfxVolume());
    App().Get<Helper::VibrationHelper>().SetActive(ConfigHelper::Vibration());
    co_return;
}

std::optional<Configuration> TitleSceneController::GetRootViewConfiguration() {
    // The page is found by the text of its enum value.
    return Configuration::Builder().SetName(Engine::ToText(Helper::Page::TitlePage), true).Build();
}
}  // namespace Brisel
