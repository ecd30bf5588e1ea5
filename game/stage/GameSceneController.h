// The scene of the tower: offers its battle to everything that is made there, and leads to the game page.
#pragma once
#include "packages/navigation/SceneController.h"

namespace Brisel {
class InGameManager;

class GameSceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    Engine::Task<> InitializeAsync(VelmorGames::Navigation::Parameters* parameters) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;

private:
    void FitCamera();

    Engine::Ref<InGameManager> inGameManager;

    BOOST_DESCRIBE_CLASS(GameSceneController, (SceneController), (), (), (inGameManager))
};
}  // namespace Brisel
