// The main controller of a scene, on one of its root objects. Binds the scene's services, prepares the
// scene and names its root view.
#pragma once
#include <optional>
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "packages/navigation/Configuration.h"

namespace VelmorGames::Navigation {
class SceneController : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override { InstallBindings(container); }
    virtual void InstallBindings(Engine::Container&) {}  // before anything in the scene is injected
    virtual Engine::Task<> InitializeAsync(Parameters* parameters);  // before the root view is created
    virtual void FinishTransition() {}  // the root view is shown and the transition has ended
    virtual std::optional<Configuration> GetRootViewConfiguration() { return std::nullopt; }

    // ---- unused in Brisel
    virtual void Finalized() {}
    // Adds the scene "Bootstrap" to the current one, once per run. Returns true if it did.
    static bool LoadBootstrap();

    BOOST_DESCRIBE_CLASS(SceneController, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Navigation
