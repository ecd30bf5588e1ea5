/*
 * Connects the lobby scene to the project: it hands the scene's container to the project-wide
 * installer and names LobbyPage as the root view.
 */
#include "game/lobby/LobbySceneController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/ProjectInstaller.h"
#include "game/screens/NavigationHelper.h"

namespace Brisel {
using VelmorGames::Navigation::Configuration;
ENGINE_COMPONENT(LobbySceneController)

void LobbySceneController::InstallBindings(Engine::Container& container) {
    // The installer is resolved from the project's container; the scene's own is only its
    // argument.
    Engine::App().project.Resolve<Brisel::Installer::ProjectInstaller>().ChangeTargetSceneContainer(
        container);
}

std::optional<Configuration> LobbySceneController::GetRootViewConfiguration() {
    return Configuration::Builder().SetName(Engine::ToText(Helper::Page::LobbyPage), true).Build();
}
}  // namespace Brisel
