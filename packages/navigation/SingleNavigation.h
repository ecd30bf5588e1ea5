// The navigator of the game. Pages and popups lie on one stack, system dialogs on another; each change of
// them, and each change of the scene, is one operation. Operations never overlap: one that is asked for while
// another runs waits for its end, and of several that wait the first comes first. With no curtain and no show
// effect, an operation is over when the call returns. What waits while the scene changes is cancelled: it was
// meant for the old one. Only system dialogs, which stay, still come and go.
//
// Views are named; a name may be stacked more than once, and then the uppermost counts.
#pragma once
#include "packages/navigation/effects/ToastMessage.h"
#include "packages/navigation/ViewNavigator.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Navigation {
class SingleNavigation : public Utility::ComponentSingleton<SingleNavigation, ViewNavigator> {
public:
    SingleNavigation();

    // ---- operations
    // Null if the view is of another type; it is shown all the same.
    template <class T = ViewController>
    Engine::Task<Engine::Ref<T>> PushAsync(Configuration configuration) {
        const Engine::Ref<ViewController> view = co_await PushViewAsync(std::move(configuration));
        co_return dynamic_cast<T*>(view.Get());
    }
    // The root page stays; asking to pop it gives a warning.
    Engine::Task<> PopAsync(bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None) override;
    Engine::Task<> PopSystemAsync() override;
    Engine::Task<> PopViewAsync(Engine::Ref<ViewController> view, bool restoreLast = true) override;
    // Takes one view out, wherever it lies.
    Engine::Task<> PopSpecific(std::string popViewName, bool restoreLast = true,
                               TransitionType transitionType = TransitionType::None);
    // Takes everything away that lies above the view.
    Engine::Task<> PopToAsync(std::string toViewName, bool restoreLast = true,
                              TransitionType transitionType = TransitionType::None);
    template <class T = ViewController>
    Engine::Task<Engine::Ref<T>> GoBackRoot(TransitionType transitionType = TransitionType::None) {
        const Engine::Ref<ViewController> root = co_await GoBackToRootView(transitionType);
        co_return dynamic_cast<T*>(root.Get());
    }
    // Name, parameters and transition of the configuration are those of the scene. Pages and popups of the
    // old scene go without an answer; system dialogs stay.
    Engine::Task<> ChangeSceneAsync(Configuration sceneConfig);
    void ReleaseAllView() override;

    // ---- the back key
    void LockBackKey(bool isLock) { _isLockedBackKeyProcess = isLock; }
    bool AbleToBackKeyProcess() const { return !_isLockedBackKeyProcess && !InTransition() && _waiting == 0; }
    void ProcessBackKey() override;  // never acts on a system dialog, but on what lies below it

    // ---- the page-and-popup stack
    bool IsTopMostView(const std::string& viewName) const;
    std::string GetTopViewName() const;  // "None" if there is none
    template <class T = ViewController>
    T* GetViewController(const std::string& viewName) const {
        const ViewDescription* desc = Find(viewName);
        return desc ? dynamic_cast<T*>(desc->View.Get()) : nullptr;
    }

    void PushToastMessage(const std::string& message, float duration = 2);

private:
    using Base = Utility::ComponentSingleton<SingleNavigation, ViewNavigator>;
    using Stack = std::vector<ViewDescription>;  // the top stands last
    // What every kind of closing comes down to.
    struct Closing {
        Stack views;  // in the order in which they go
        std::string cause;
        TransitionType transitionType = TransitionType::None;
        bool restores = false;      // brings the view back that is then on top …
        std::string leftName = {};  // … and tells it that this one has left
        bool restoresFirst = true;  // before the others go
    };

    Engine::Task<> WaitForTransition();  // until nothing else runs
    Engine::Task<> WaitInScene();        // the same; cancelled if the scene has changed meanwhile
    void OnTransitionCount(int count) override;

    Engine::Task<Engine::Ref<ViewController>> PushViewAsync(Configuration configuration);
    Engine::Task<> OpenAsync(const Configuration& configuration, ViewDescription& desc,
                             OwnedParameters& owned);
    void TakeBack(const ViewDescription& desc);

    Engine::Task<> CloseAsync(Closing closing);
    Engine::Task<> RestoreToForegroundAsync(std::string fromViewName);
    Engine::Task<Engine::Ref<ViewController>> GoBackToRootView(TransitionType transitionType);

    Engine::Task<Engine::Ref<ViewController>> PushRootView(const Configuration& root,
                                                           OwnedParameters& owned) override;

    Stack& StackOf(ContentLayer layer) {
        return layer == ContentLayer::System ? _systemViewStack : _viewStack;
    }
    const ViewDescription* Find(const std::string& viewName) const;
    void Remove(const ViewDescription& desc);

    Stack _viewStack, _systemViewStack;
    int _sceneCount = 0;  // so far
    int _waiting = 0;     // operations that wait for another one to end
    bool _isLockedBackKeyProcess = false;
    Engine::Ref<ToastMessageTMPController> toastMessageController;

    BOOST_DESCRIBE_CLASS(SingleNavigation, (Base), (), (), (toastMessageController))
};
}  // namespace VelmorGames::Navigation
