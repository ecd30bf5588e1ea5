// Loads the local records and initialises the application's settings.
#pragma once
#include "packages/navigation/SceneController.h"

namespace Brisel {
// The work is split by moment: InitializeAsync loads the bundles, while the application's settings
// wait for FinishTransition, where the base class does its own part first.
class EntryPointSceneController : public VelmorGames::Navigation::SceneController {
public:
    void InstallBindings(Engine::Container& container) override;
    Engine::Task<> InitializeAsync(VelmorGames::Navigation::Parameters* parameters) override;
    std::optional<VelmorGames::Navigation::Configuration> GetRootViewConfiguration() override;
    void FinishTransition() override;

    BOOST_DESCRIBE_CLASS(EntryPointSceneController, (SceneController), (), (), ())
};
}  // namespace Brisel
