// The scene between splash and lobby. Each soft restart loads it again, so it must not hold lasting state.
#pragma once
#include "game/player/ProjectInstaller.h"
#include "packages/navigation/SceneController.h"

namespace Brisel {
class TitleSceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    // Applies the player's settings for sound and vibration.
    Engine::Task<> InitializeAsync(VelmorGames::Navigation::Parameters* parameters) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;

    BOOST_DESCRIBE_CLASS(TitleSceneController, (SceneController), (), (), ())
};
}  // namespace Brisel
