/*
 * Loads the bootstrap, waits one frame, then initialises the scene controller, if the object has
 * one.
 */
#include "extras/navigation/InitSceneController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(InitSceneController)

Engine::Task<> InitSceneController::StartAsync() {
    SceneController::LoadBootstrap();
    co_await Engine::NextFrame();
    if (auto* sceneController = Owner().Get<SceneController>()) ProcessSceneAsync(sceneController).Forget();
}

Engine::Task<> InitSceneController::ProcessSceneAsync(Engine::Ref<SceneController> sceneController) {
    // The transition is finished only after this has completed; if it throws, FinishTransition is
    // not reached.
    co_await sceneController->InitializeAsync(nullptr);
    sceneController->FinishTransition();
}
}  // namespace VelmorGames::Navigation
