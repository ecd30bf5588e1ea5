// The navigator of the game. Pages and popups share one stack; system dialogs have another. Opening or
// closing a view and changing the scene are operations. They never overlap: further ones wait in order.
// Without a fade or a show effect, an operation completes before the call returns. A scene change cancels
// waiting operations on pages and popups, since they were meant for the old scene. System dialogs stay open.
//
// A name may be on the stack more than once; then it means the uppermost view.
#pragma once
#include "packages/navigation/effects/ToastMessage.h"
#include "packages/navigation/ViewNavigator.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Navigation {
class SingleNavigation : public Utility::ComponentSingleton<SingleNavigation, ViewNavigator> {
public:
    SingleNavigation();

    // ---- operations
    // Returns null if the view is not a T; it is shown anyway.
    template <class T = ViewController>
    Engine::Task<Engine::Ref<T>> PushAsync(Configuration configuration) {
        const Engine::Ref<ViewController> view = co_await PushViewAsync(std::move(configuration));
        co_return dynamic_cast<T*>(view.Get());
    }
    // Does not close the root page; logs a warning instead.
    Engine::Task<> PopAsync(bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None) override;
    Engine::Task<> PopSystemAsync() override;
    Engine::Task<> PopViewAsync(Engine::Ref<ViewController> view, bool restoreLast = true) override;
    // Closes one page or popup anywhere on the stack.
    Engine::Task<> PopSpecific(std::string popViewName, bool restoreLast = true,
                               TransitionType transitionType = TransitionType::None);
    // Closes all views above the named one.
    Engine::Task<> PopToAsync(std::string toViewName, bool restoreLast = true,
                              TransitionType transitionType = TransitionType::None);
    template <class T = ViewController>
    Engine::Task<Engine::Ref<T>> GoBackRoot(TransitionType transitionType = TransitionType::None) {
        const Engine::Ref<ViewController> root = co_await GoBackToRootView(transitionType);
        co_return dynamic_cast<T*>(root.Get());
    }
    // Name, parameters and transition of the configuration apply to the scene. Pages and popups of the old
    // scene are closed without a result; system dialogs stay open.
    Engine::Task<> ChangeSceneAsync(Configuration sceneConfig);
    void ReleaseAllView() override;

    // ---- the back key
    void LockBackKey(bool isLock) { _isLockedBackKeyProcess = isLock; }
    bool AbleToBackKeyProcess() const { return !_isLockedBackKeyProcess && !IsBusy(); }
    void ProcessBackKey() override;  // acts on the top page or popup, even below a system dialog

    // ---- the page-and-popup stack
    bool IsBusy() const { return InTransition() || _waiting > 0; }  // views are opening or closing
    bool IsTopMostView(const std::string& viewName) const;
    std::string GetTopViewName() const;  // "None" if there is none
    template <class T = ViewController>
    T* GetViewController(const std::string& viewName) const {
        const ViewDescription* desc = Find(viewName);
        return desc ? dynamic_cast<T*>(desc->View.Get()) : nullptr;
    }

    // ---- unused in Brisel
    void PushToastMessage(const std::string& message, float duration = 2);

private:
    using Base = Utility::ComponentSingleton<SingleNavigation, ViewNavigator>;
    using Stack = std::vector<ViewDescription>;  // the top is last
    // Describes a close operation. All variants of pop use it.
    struct Closing {
        Stack views;  // in the order in which they close
        std::string cause;
        TransitionType transitionType = TransitionType::None;
        bool restores = false;          // brings the new top view to the foreground
        std::string fromViewName = {};  // passed to the foreground hooks
        bool restoresFirst = true;      // before views are closed, not after
    };

    Engine::Task<> WaitForTransition();  // until no other operation runs
    Engine::Task<> WaitInScene();        // same, but cancelled if the scene changes meanwhile
    void OnTransitionCount(int count) override;

    Engine::Task<Engine::Ref<ViewController>> PushViewAsync(Configuration configuration);
    Engine::Task<> OpenAsync(const Configuration& configuration, ViewDescription& desc,
                             OwnedParameters& owned);
    void ReleaseFailedView(const ViewDescription& desc);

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
    int _sceneCount = 0;  // scene changes so far
    int _waiting = 0;     // operations that wait for another one
    bool _isLockedBackKeyProcess = false;
    Engine::Ref<ToastMessageTMPController> toastMessageController;

    BOOST_DESCRIBE_CLASS(SingleNavigation, (Base), (), (), (toastMessageController))
};
}  // namespace VelmorGames::Navigation
