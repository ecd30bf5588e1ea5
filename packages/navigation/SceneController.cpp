/*
 * Supplies a default scene setup that does nothing and a loader that spawns the bootstrap scene.
 */
#include "packages/navigation/SceneController.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(SceneController)

namespace {
struct Bootstrap {
    bool isLoaded = false;
};
}  // namespace

Engine::Task<> SceneController::InitializeAsync(Parameters*) { co_return; }

bool SceneController::LoadBootstrap() {
    Engine::Application& app = Engine::App();
    // The flag is set before the name check, so a call made in Bootstrap itself uses up the one
    // chance.
    if (std::exchange(app.Get<Bootstrap>().isLoaded, true)) return false;
    if (app.scenes.Current().Name() == "Bootstrap") return false;
    app.Spawn("Scenes/Bootstrap");
    return true;
}
}  // namespace VelmorGames::Navigation
