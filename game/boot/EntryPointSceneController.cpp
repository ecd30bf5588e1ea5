/*
 * Prepares the entry scene: the project installer is pointed at the scene's container, the local
 * bundles are loaded, and the entry page is named as the root view. The application's settings
 * follow when the transition finishes.
 */
#include "game/boot/EntryPointSceneController.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/EntryPointLoader.h"
#include "game/player/PlayerBundle.h"
#include "game/player/ProjectInstaller.h"
#include "game/services/AppHelper.h"
#include "game/tables/GameDefine.h"
#include "packages/logging/Log.h"
#include "packages/utility/storage/BundleSystem.h"

namespace Brisel {
using namespace VelmorGames::Navigation;
using VelmorGames::Utility::BundleSystem;
ENGINE_COMPONENT(EntryPointLoader)
ENGINE_COMPONENT(EntryPointSceneController)

namespace {
constexpr const char* LOG = "EntryPointSceneController";

void LoadBundles() {
    auto& bundles = BundleSystem::Instance();
    // Clearing first keeps a second visit to this scene from registering the player bundle on top
    // of the earlier one.
    bundles.Clear();
    bundles.Register<System::PlayerBundle>(Define::GameDefine::PlayerJsonFileName);
    // A failed load is only logged, and the scene opens all the same.
    if (const auto loaded = bundles.Load(); !loaded) Log::Warning(LOG, loaded.Why());
}
}  // namespace

void EntryPointSceneController::InstallBindings(Engine::Container& container) {
    Engine::App().project.Resolve<Brisel::Installer::ProjectInstaller>().ChangeTargetSceneContainer(
        container);
}

Engine::Task<> EntryPointSceneController::InitializeAsync(Parameters*) {
    Log::Verbose(LOG, "aaa InitializeAsync start");
    LoadBundles();
    Log::Verbose(LOG, "aaa InitializeAsync end");
    // Nothing is awaited here, as LoadBundles is a plain call; co_return is what makes the
    // function a coroutine.
    co_return;
}

std::optional<Configuration> EntryPointSceneController::GetRootViewConfiguration() {
    return Configuration::Builder().SetName(Engine::ToText(Helper::Page::EntryPointPage), true).Build();
}

void EntryPointSceneController::FinishTransition() {
    SceneController::FinishTransition();
    Helper::AppHelper::Initialize();
}
}  // namespace Brisel
