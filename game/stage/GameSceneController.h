// The scene of the tower: offers its battle to everything that is made there, and leads to the game page.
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
    float _higher = 1;  // than the game was drawn for, as the camera sees it now

    BOOST_DESCRIBE_CLASS(GameSceneController, (SceneController), (), (), (inGameManager))
};
}  // namespace Brisel
