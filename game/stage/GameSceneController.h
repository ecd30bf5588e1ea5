// The game scene. Registers the battle for injection and opens the game page.
#pragma once
#include "packages/navigation/SceneController.h"

namespace Brisel {
class InGameManager;

class GameSceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;
    void OnFrame() override;

private:
    Engine::Ref<InGameManager> inGameManager;
    float _heightFactor = 1;  // factor by which the camera sees more height than on a 9:16 screen

    BOOST_DESCRIBE_CLASS(GameSceneController, (SceneController), (), (), (inGameManager))
};
}  // namespace Brisel
