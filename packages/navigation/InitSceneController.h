// Initialises the scene controller on the same object if no navigator has opened the scene, as with the first
// one. Passes no parameters and opens no root view.
#pragma once
#include "packages/navigation/SceneController.h"

namespace VelmorGames::Navigation {
class InitSceneController : public Engine::Component {
public:
    void OnStart() override { StartAsync().Forget(); }
    Engine::Task<> ProcessSceneAsync(Engine::Ref<SceneController> sceneController);

private:
    Engine::Task<> StartAsync();

    BOOST_DESCRIBE_CLASS(InitSceneController, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Navigation
