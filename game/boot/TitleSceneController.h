// The scene between the splash and the lobby. Each soft restart enters it anew, so nothing that lasts may
// stand in it.
#pragma once
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/SceneController.h"

namespace Brisel {
class TitleSceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    // Sound and vibration as the player has set them.
    Engine::Task<> InitializeAsync(VelmorGames::Navigation::Parameters* parameters) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;

    BOOST_DESCRIBE_CLASS(TitleSceneController, (SceneController), (), (), ())
};
}  // namespace Brisel
