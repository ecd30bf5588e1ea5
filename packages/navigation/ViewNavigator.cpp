/*
 * Carries out the steps that navigators share: it counts transitions, spawns and releases views,
 * and replaces scenes. The count decides both whether touches are blocked and whether a transition
 * is running, so a successful begin needs its end. In a scene change, EnterScene wraps
 * ReplaceScene in a transition: old views are released, the scene is loaded and its controller
 * initialized, then the derived class pushes the root view. Failures are held back until the
 * transition and the loading display have ended.
 */
#include "packages/navigation/ViewNavigator.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"
#include "packages/navigation/FirstFailure.h"
#include "packages/utility/KeyPresses.h"

namespace VelmorGames::Navigation {
using namespace Engine;
using Utility::KeyPresses;

void ViewNavigator::OnCreate() {
    LockTouch(false);
    App().Get<KeyPresses>();  // starts recording keys
}

void ViewNavigator::OnFrame() {
    if (IsBackKeyPressed()) ProcessBackKey();
}

bool ViewNavigator::IsBackKeyPressed() const { return App().Get<KeyPresses>().IsPressed("Escape"); }

// ---- transitions

void ViewNavigator::CheckTransition(TransitionType type, const char* subject) {
    if (type != TransitionType::None && type != TransitionType::Fade)
        throw ArgumentOutOfRangeError(Format("{0}: {1}", subject, type));
}

Task<> ViewNavigator::BeginTransitionAsync(TransitionType type, std::string transitionCause) {
    CheckTransition(type, _logName);
    _transitionCause = std::move(transitionCause);
    // Counted before the fade, so touches are blocked while it runs.
    OnTransitionCount(++_transitionLockCount);
    if (type != TransitionType::Fade) co_return;
    const auto failure = co_await ExceptionOf(fadeTransition->ShowAsync());
    if (!failure) co_return;
    // A caller whose fade failed does not get to EndTransitionAsync, so the count is undone here.
    OnTransitionCount(_transitionLockCount = std::max(_transitionLockCount - 1, 0));
    std::rethrow_exception(failure);
}

Task<> ViewNavigator::EndTransitionAsync(TransitionType type) {
    CheckTransition(type, "type");
    std::exception_ptr failure;
    if (type == TransitionType::Fade) failure = co_await ExceptionOf(fadeTransition->HideAsync());
    // Stops at 0: a count of -1 would make the next begin reach only 0, and its transition would
    // not count as running.
    OnTransitionCount(_transitionLockCount = std::max(_transitionLockCount - 1, 0));
    if (failure) std::rethrow_exception(failure);
}

void ViewNavigator::OnTransitionCount(int count) { LockTouch(count > 0); }

void ViewNavigator::LockTouch(bool active) {
    if (transitionProgressObject) transitionProgressObject->SetActive(active);
}

// ---- views

SceneObject& ViewNavigator::GetLayerTransform(ContentLayer layer) {
    switch (layer) {
        case ContentLayer::Page:
            return *contentViewGroup;
        case ContentLayer::Popup:
            return *popupViewGroup;
        case ContentLayer::System:
            return *systemViewGroup;
        case ContentLayer::Custom:
            return Owner();
    }
    throw ArgumentError("no layer " + ToText(layer));
}

void ViewNavigator::ResetTransform(Transform& target) {
    if (target.IsRect()) return target.FillParent();
    target.SetLocalPosition({});
    target.SetLocalScale(Vector3(1, 1, 1));
}

Task<Ref<ViewController>> ViewNavigator::SpawnViewAsync(const Configuration& configuration) {
    SceneObject& parent = GetLayerTransform(configuration.Layer());
    if (!SpawnAsync) throw ArgumentNullError("SpawnAsync");
    const auto view = co_await SpawnAsync(configuration.PrefabName(), parent);
    if (!view) throw NullReferenceError("no ViewController on '" + configuration.PrefabName() + "'");
    view->Navigation = this;
    view->SetActive(true);
    ResetTransform(view->GetTransform());
    co_return view;
}

Task<> ViewNavigator::PushAndShowView(ViewDescription desc, Parameters& param, OwnedParameters& owned) {
    Push.Emit(desc.Name, *desc.View);
    desc.View->Push(param);
    Pushed.Emit(desc.Name, *desc.View);
    co_await desc.View->ShowAsync();
    Showed.Emit(desc.Name, *desc.View);
    // The parameters are released only after the show effect, so hooks can read them until then.
    // If a step throws, the caller's OwnedParameters releases them at the end of its scope.
    owned.Release();
}

void ViewNavigator::ReleaseViewDesc(const ViewDescription& desc) {
    if (!desc.View->CanPop()) return;  // already released while its hide effect was running
    FirstFailure failure;
    failure.Try([&] { desc.View->Pop(); });
    Log::Verbose(_logName, "Pop : {0}", desc.Name);
    failure.Try([&] { Popped.Emit(desc.Name); });
    if (!Despawn) throw ArgumentNullError("Despawn");
    // Checked again because the hooks above may already have destroyed the view.
    if (desc.View) Despawn(desc.View->Owner());
    failure.Throw();
}

void ViewNavigator::DespawnFailedView(const ViewDescription& desc) {
    // A view that can be popped goes through the pop hooks; one that failed before that is only
    // despawned.
    App().Guard([&] { desc.View->CanPop() ? ReleaseViewDesc(desc) : Despawn(desc.View->Owner()); });
}

void ViewNavigator::ReleaseViews(std::vector<ViewDescription> views) {
    for (; !views.empty(); views.pop_back()) {
        // Guarded separately, so a view whose ForceHide throws is still released.
        App().Guard([&] { views.back().View->ForceHide(); });
        App().Guard([&] { ReleaseViewDesc(views.back()); });
    }
}

// ---- scenes

Task<> ViewNavigator::EnterScene(Configuration sceneConfig) {
    // Starts afresh, so this transition counts as 1 whatever was held before.
    _transitionLockCount = 0;
    co_await BeginTransitionAsync(sceneConfig.TransitionType());
    Ref<SceneController> controller;
    const auto failure = co_await ExceptionOf(ReplaceScene(sceneConfig, controller));
    co_await EndTransitionAsync(sceneConfig.TransitionType());
    if (failure) std::rethrow_exception(failure);
    if (controller) controller->FinishTransition();
}

Task<> ViewNavigator::ReplaceScene(const Configuration& sceneConfig, Ref<SceneController>& controller) {
    ReleaseAllView();
    App().resources.FreeUnused();
    controller = co_await LoadScene(sceneConfig);
    const auto root = controller ? controller->GetRootViewConfiguration() : std::nullopt;
    if (!root) co_return;
    OwnedParameters owned(root->Parameters());
    // The root view receives the scene's parameters together with its own. Only the root's go back
    // to the pool here; the scene's stay with the caller of the scene change.
    root->Parameters().AddAll(sceneConfig.Parameters());
    const Ref<ViewController> view = co_await PushRootView(*root, owned);
    view->TransitionComplete();
}

Task<Ref<SceneController>> ViewNavigator::LoadScene(Configuration configuration, LoadSceneMode mode) {
    if (_loadingStepper) _loadingStepper->StartLoading();
    Ref<SceneController> controller;
    const auto failure = co_await ExceptionOf(LoadAndInitialize(configuration, mode, controller));
    // Reached on failure too, so the stepper gets a finish for its start.
    if (_loadingStepper) _loadingStepper->FinishLoading();
    if (failure) std::rethrow_exception(failure);
    co_return controller;
}

Task<> ViewNavigator::LoadAndInitialize(const Configuration& configuration, LoadSceneMode mode,
                                        Ref<SceneController>& controller) {
    co_await NextFrame();  // never changes the scene in the middle of the caller's frame
    Scenes& scenes = App().scenes;
    const Ref<SceneObject> scene = mode == LoadSceneMode::Single ? &scenes.Load(configuration.Name()).root
                                                                 : &scenes.Add(configuration.Name());
    if (_loadingStepper) _loadingStepper->SetLoadingStep(1);
    co_await NextFrame();  // the replaced scene is destroyed then
    // The first root object with a controller wins; later ones are ignored.
    for (const auto& root : scene->Children())
        if (!controller) controller = root->Get<SceneController>();
    // Awaited before the controller is returned, so ReplaceScene asks for the root view only when
    // the scene is prepared.
    if (controller) co_await controller->InitializeAsync(&configuration.Parameters());
}
}  // namespace VelmorGames::Navigation
