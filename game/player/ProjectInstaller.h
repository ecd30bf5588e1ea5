// Creates what exists until the program ends: the services that all scenes share, the view models, and the
// functions by which the navigator creates views.
#pragma once
#include "game/player/InjectionExt.h"
#include "game/services/VibrationPatternSet.h"
#include "packages/logging/Log.h"
#include "packages/navigation/views/ViewController.h"
#include "packages/utility/PrefabSystem.h"

namespace Brisel::Installer {
class ProjectInstaller : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override;
    void OnStart() override;

    // Resets the view models in the order of registration. Call at the start and before the save is loaded
    // again.
    void InitializeViewModel();
    // Views created from now on get their services from this container.
    void ChangeTargetSceneContainer(Engine::Container& container) {
        Extension::InjectionExt::BindToSpawnPool(container);
    }

private:
    using View = VelmorGames::Navigation::ViewController;
    template <class T>
    void RegisterViewModel() {
        Engine::App().project.BindSingle<T>();
        _viewModels.push_back([] { Engine::App().project.Resolve<T>().Initialize(); });
    }
    void InitializeViewNavigation();
    Engine::Task<Engine::Ref<View>> SpawnView(std::string viewName, Engine::SceneObject& parent);
    void DespawnView(Engine::SceneObject& instance);

    Log::LogLevel runtimeLogLevel = Log::LogLevel::Debug;
    bool IsCheatMode = true;
    bool NeverSleep = true;
    VibrationPatternSet vibrationPatterSet;
    bool _cheatModeAtStart = false;  // bound as "CheatMode"
    Engine::Ref<VelmorGames::Utility::PrefabSystem> _viewPrefabSystem;
    std::vector<std::function<void()>> _viewModels;

    BOOST_DESCRIBE_CLASS(ProjectInstaller, (Engine::Component), (), (),
                         (runtimeLogLevel, IsCheatMode, NeverSleep, vibrationPatterSet))
};
}  // namespace Brisel::Installer
