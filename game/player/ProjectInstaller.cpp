/*
 * Sets up the objects that outlive single scenes and connects them to the navigator. Install fills
 * the project's container and registers the view models; OnStart then starts the prefab system and
 * hands the navigator its functions for creating and removing views. InitializeViewModel is
 * separate, because it runs again whenever the save has to be reloaded.
 */
#include "game/player/ProjectInstaller.h"
#include "engine/templates/ComponentType.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/SaveCheck.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/VibrationHelper.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/utility/AssetLoadHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/storage/BundleSystem.h"

namespace Brisel::Installer {
using namespace Engine;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using VelmorGames::Navigation::SingleNavigation;
using VelmorGames::Utility::BundleSystem;
using VelmorGames::Utility::PrefabSystem;
ENGINE_COMPONENT(ProjectInstaller)

// Binds everything in the project's container, because a scene's container ends with its scene.
void ProjectInstaller::Install(Container&) {
    Container& project = App().project;
    // The container and the navigator's functions refer to this object, so it must not end with
    // the first scene.
    App().scenes.KeepAcrossScenes(Owner());
    project.Bind(*this);
    project.Bind(vibrationPatterSet);
    // OnStart clears IsCheatMode, so the configured value is copied first and the copy is bound.
    _cheatModeAtStart = IsCheatMode;
    project.Bind(_cheatModeAtStart, Define::GameDefine::WithId_CheatMode);
    _viewPrefabSystem = &App().scenes.Persistent().AddChild("PrefabSystem").Add<PrefabSystem>();
    project.Bind(*_viewPrefabSystem);
    project.Bind(App().Get<Helper::VibrationHelper>());
    project.Bind(BundleSystem::Instance());
    // The order of these three calls is also the order in which InitializeViewModel resets them.
    RegisterViewModel<ViewModel::ShopViewModel>();
    RegisterViewModel<ViewModel::PlayerViewModel>();
    RegisterViewModel<ViewModel::EquipmentViewModel>();
    PurchaseUseCase::ListenForOrders();
}

void ProjectInstaller::OnStart() {
    _viewPrefabSystem->Initialize();
    VelmorGames::Utility::AssetLoadHelper::Initialize();
    InitializeViewNavigation();
    App().Get<Button::Sounds>().play = &Helper::AudioHelper::PlayButton;
    Log::SetLevel(runtimeLogLevel);
    IsCheatMode = false;
    if (NeverSleep) App().device.SetSleepAllowed(false);
}

void ProjectInstaller::InitializeViewModel() {
    // The view models hold start values after the loop, so a reload is requested and the earlier
    // save check dropped before they are emptied.
    KX_ServerDataManager::Instance().RequireReload();
    Helper::SaveCheck::Invalidate();
    for (const auto& initialize : _viewModels) initialize();
}

void ProjectInstaller::InitializeViewNavigation() {
    auto& navigation = SingleNavigation::Instance();
    // Both functions capture this object and use _viewPrefabSystem, which Install must have set
    // before.
    navigation.SpawnAsync = [this](std::string name, SceneObject& parent) {
        return SpawnView(std::move(name), parent);
    };
    navigation.Despawn = [this](SceneObject& instance) { DespawnView(instance); };
    // The texts are looked up each time the notice is shown, not when the function is set.
    App().Get<KX_Util::NetworkNotice>().show = [] {
        NavigationHelper::PushPopup(Helper::Popup::MessagePopup,
                                    NavigationHelper::SpawnParam()
                                        .Set("title", LocalizeHelper::FromCommon("Confirm"))
                                        .Set("explain", LocalizeHelper::FromCommon("Network_Error"))
                                        .Set("ok", LocalizeHelper::FromCommon("Ok")));
    };
}

Task<Ref<ProjectInstaller::View>> ProjectInstaller::SpawnView(std::string viewName, SceneObject& parent) {
    // The name is moved into the call, because the view is created asynchronously and the caller's
    // string may be gone by then.
    return _viewPrefabSystem->SpawnAsync<View>("View", std::move(viewName), &parent);
}

void ProjectInstaller::DespawnView(SceneObject& instance) { _viewPrefabSystem->Despawn(&instance); }
}  // namespace Brisel::Installer
