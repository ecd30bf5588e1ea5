// What the navigators have in common: the places on the screen where views go, the hooks that make the views
// and take them back, scene loading, and the transitions. While a transition is open, touches are blocked. It
// ends whatever becomes of the operation inside, so that a failure never leaves the player before a dead
// screen.
#pragma once
#include "engine/render/Camera.h"
#include "packages/navigation/effects/NetworkProgressController.h"
#include "packages/navigation/effects/TransitionController.h"
#include "packages/navigation/ILoadingStepper.h"
#include "packages/navigation/SceneController.h"
#include "packages/navigation/ViewDescription.h"

namespace VelmorGames::Navigation {
enum class LoadSceneMode {
    Single,   // in place of the current scene
    Additive  // beside it, until that one ends
};

class ViewNavigator : public Engine::Component, public INavigation {
public:
    using SceneObject = Engine::SceneObject;

    // Set by the application: make a view from the template of that name below the parent, and take it back.
    using SpawnAsyncEventHandler =
        std::function<Engine::Task<Engine::Ref<ViewController>>(std::string name, SceneObject& parent)>;
    using DespawnEventHandler = std::function<void(SceneObject& inst)>;
    SpawnAsyncEventHandler SpawnAsync;
    DespawnEventHandler Despawn;

    using ViewEvent = Engine::Event<const std::string&, ViewController&>;
    ViewEvent Foreground, Push, Pushed, Showed;  // with the view's name
    Engine::Event<const std::string&> Popped;

    Engine::Camera* ViewCamera() const { return viewCamera.Get(); }
    SceneObject* UpperViewGroup() const { return upperViewGroup.Get(); }
    NetworkProgressController& NetworkProgress() const { return *networkProgressController; }
    SceneObject& GetLayerTransform(ContentLayer layer);

    // Operations wait for one another by these; the game wraps actions of its own in them, too.
    Engine::Task<> BeginTransitionAsync(TransitionType type, std::string transitionCause = "");
    Engine::Task<> EndTransitionAsync(TransitionType type);
    bool InTransition() const { return _transitionLockCount > 0; }
    void LockTouch(bool active);

    // Only the scene, without its root view; null if no root object is a scene controller. The parameters stay the
    // caller's.
    Engine::Task<Engine::Ref<SceneController>> LoadScene(Configuration configuration,
                                                         LoadSceneMode mode = LoadSceneMode::Single);

    // All views of the scene go, and nobody gets an answer. A change of the scene begins with it.
    virtual void ReleaseAllView() = 0;

    bool IsBackKeyPressed() const;  // in this frame
    virtual void ProcessBackKey() = 0;

    static Parameters& SpawnParam() { return ParametersPool::Get(); }
    static void DespawnParam(Parameters* parameters) { ParametersPool::Release(parameters); }
    static void ResetTransform(Engine::Transform& target);  // a rectangle fills its parent

    void OnCreate() override;
    void OnFrame() override;

protected:
    // Gives parameters back to the pool, at the latest when it goes out of scope.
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
    // Push, show, and the events around them; then the parameters go back to the pool.
    Engine::Task<> PushAndShowView(ViewDescription desc, Parameters& param, OwnedParameters& owned);
    void ReleaseViewDesc(const ViewDescription& desc);  // gives the view back, even if its hooks fail
    Engine::Task<> HideAsync(ViewDescription desc);
    // Only these can be begun; anything else is an error, thrown before anything has changed.
    static void CheckTransition(TransitionType type, const char* parameter);
    virtual void OnTransitionCount(int count);  // how many are open now

    // From the old scene to the new one and its root view, behind the curtain.
    Engine::Task<> EnterScene(Configuration sceneConfig);
    virtual Engine::Task<Engine::Ref<ViewController>> PushRootView(const Configuration& root,
                                                                   OwnedParameters& owned) = 0;
    // The last one first. Their hooks cannot stop it: a failing one is reported.
    void ReleaseViews(std::vector<ViewDescription> views);

    const char* _logName = "";     // category of its log lines
    std::string _transitionCause;  // of the one begun last
    ILoadingStepper* _loadingStepper = nullptr;

private:
    Engine::Task<> ReplaceScene(const Configuration& sceneConfig, Engine::Ref<SceneController>& controller);

    Engine::Ref<Engine::Camera> viewCamera;
    // Back to front. The navigators put nothing into upperViewGroup themselves.
    Engine::Ref<SceneObject> contentViewGroup, upperViewGroup, popupViewGroup, systemViewGroup;
    Engine::Ref<SceneObject> transitionProgressObject;  // swallows all touches while it is active
    Engine::Ref<TransitionController> fadeTransition;
    Engine::Ref<NetworkProgressController> networkProgressController;
    int _transitionLockCount = 0;

    BOOST_DESCRIBE_CLASS(ViewNavigator, (Engine::Component), (), (),
                         (viewCamera, contentViewGroup, upperViewGroup, popupViewGroup, systemViewGroup,
                          transitionProgressObject, fadeTransition, networkProgressController))
};
}  // namespace VelmorGames::Navigation
