#pragma once
#include "packages/navigation/SceneController.h"

namespace Brisel {
// The scene between title and game. It only opens LobbyPage.
class LobbySceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;

    BOOST_DESCRIBE_CLASS(LobbySceneController, (SceneController), (), (), ())
};
}  // namespace Brisel
