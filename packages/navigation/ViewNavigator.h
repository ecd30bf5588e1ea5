// Base class of the navigators: layers, creating and releasing views, loading scenes, and transitions. A
// transition blocks touches. It ends even if the operation fails, so that the game never stays blocked.
#pragma once
#include "engine/render/Camera.h"
#include "packages/navigation/effects/NetworkProgressController.h"
#include "packages/navigation/effects/TransitionController.h"
#include "packages/navigation/ILoadingStepper.h"
#include "packages/navigation/SceneController.h"
#include "packages/navigation/ViewDescription.h"

namespace VelmorGames::Navigation {
enum class LoadSceneMode {
    Single,   // replaces the current scene
    Additive  // added to the current scene and destroyed with it
};

class ViewNavigator : public Engine::Component, public INavigation {
public:
    using SceneObject = Engine::SceneObject;

    // Set by the application. SpawnAsync creates a view from the named template below the
    // parent; Despawn releases it.
    using SpawnAsyncEventHandler =
        std::function<Engine::Task<Engine::Ref<ViewController>>(std::string name, SceneObject& parent)>;
    using DespawnEventHandler = std::function<void(SceneObject& inst)>;
    SpawnAsyncEventHandler SpawnAsync;
    DespawnEventHandler Despawn;

    using ViewEvent = Engine::Event<const std::string&, ViewController&>;
    ViewEvent Foreground, Push, Pushed, Showed;  // with the view's name
    Engine::Event<const std::string&> Popped;

    Engine::Camera* ViewCamera() const { return viewCamera.Get(); }
    SceneObject* UpperViewGroup() const { return upperViewGroup.Get(); }  // unused in Brisel
    NetworkProgressController& NetworkProgress() const { return *networkProgressController; }
    SceneObject& GetLayerTransform(ContentLayer layer);

    // Operations run between these two, so that others wait for them. The game also uses
    // them for its own actions.
    Engine::Task<> BeginTransitionAsync(TransitionType type, std::string transitionCause = "");
    Engine::Task<> EndTransitionAsync(TransitionType type);
    bool InTransition() const { return _transitionLockCount > 0; }
    void LockTouch(bool active);

    // Loads a scene without opening its root view. Returns null if no root object is a scene controller. The
    // caller keeps the parameters.
    Engine::Task<Engine::Ref<SceneController>> LoadScene(Configuration configuration,
                                                         LoadSceneMode mode = LoadSceneMode::Single);

    // Closes all views of the scene without a result. A scene change starts with this.
    virtual void ReleaseAllView() = 0;

    bool IsBackKeyPressed() const;  // in this frame
    virtual void ProcessBackKey() = 0;

    static Parameters& SpawnParam() { return ParametersPool::Get(); }
    static void DespawnParam(Parameters* parameters) { ParametersPool::Release(parameters); }
    static void ResetTransform(Engine::Transform& target);  // makes a rectangle fill its parent

    void OnCreate() override;
    void OnFrame() override;

protected:
    // Returns the parameters to the pool, at the latest at the end of the scope.
    class OwnedParameters {
    public:
        explicit OwnedParameters(Parameters& parameters) : _parameters(&parameters) {}
        OwnedParameters(const OwnedParameters&) = delete;
        ~OwnedParameters() { Release(); }
        void Release() { DespawnParam(std::exchange(_parameters, nullptr)); }

    private:
        Parameters* _parameters;
    };

    Engine::Task<Engine::Ref<ViewController>> SpawnViewAsync(const Configuration& configuration);
    // Pushes and shows the view and raises the events; then returns the parameters to the pool.
    Engine::Task<> PushAndShowView(ViewDescription desc, Parameters& param, OwnedParameters& owned);
    void ReleaseViewDesc(const ViewDescription& desc);    // releases the view even if its hooks throw
    void DespawnFailedView(const ViewDescription& desc);  // for a view that failed before it was shown
    // Throws if the navigators do not support the type. Call it before changing any state.
    static void CheckTransition(TransitionType type, const char* subject);
    virtual void OnTransitionCount(int count);  // transitions in progress

    // Replaces the scene and opens its root view inside a transition.
    Engine::Task<> EnterScene(Configuration sceneConfig);
    virtual Engine::Task<Engine::Ref<ViewController>> PushRootView(const Configuration& root,
                                                                   OwnedParameters& owned) = 0;
    // Releases the last view first. Exceptions of hooks are logged.
    void ReleaseViews(std::vector<ViewDescription> views);

    const char* _logName = "";     // category of its log lines
    std::string _transitionCause;  // view name or reason of the latest transition, for the log
    ILoadingStepper* _loadingStepper = nullptr;

private:
    Engine::Task<> ReplaceScene(const Configuration& sceneConfig, Engine::Ref<SceneController>& controller);
    Engine::Task<> LoadAndInitialize(const Configuration& configuration, LoadSceneMode mode,
                                     Engine::Ref<SceneController>& controller);

    Engine::Ref<Engine::Camera> viewCamera;
    // From back to front. The navigators open no views in upperViewGroup.
    Engine::Ref<SceneObject> contentViewGroup, upperViewGroup, popupViewGroup, systemViewGroup;
    Engine::Ref<SceneObject> transitionProgressObject;  // blocks all touches while it is active
    Engine::Ref<TransitionController> fadeTransition;
    Engine::Ref<NetworkProgressController> networkProgressController;
    int _transitionLockCount = 0;

    BOOST_DESCRIBE_CLASS(ViewNavigator, (Engine::Component), (), (),
                         (viewCamera, contentViewGroup, upperViewGroup, popupViewGroup, systemViewGroup,
                          transitionProgressObject, fadeTransition, networkProgressController))
};
}  // namespace VelmorGames::Navigation
