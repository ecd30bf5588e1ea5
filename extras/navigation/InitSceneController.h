// For scenes that no navigator opens, such as the first one: initialises the scene controller on the same
// object, without parameters and without a root view.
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
