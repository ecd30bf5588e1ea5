// Initialises the scene controller beside it when its scene starts without a scene change, as the first one
// does: without arguments and without a root view.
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
