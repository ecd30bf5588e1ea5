// A navigator that keeps several pages open. Opening a page hides the current one and the views over it;
// going back shows them unchanged. Calls during another operation throw NavigationException. Each new view
// receives the name of the previous top view as parameter "from_view".
// Brisel uses SingleNavigation instead.
#pragma once
#include "extras/navigation/Tree.h"
#include "packages/navigation/FirstFailure.h"
#include "packages/navigation/ViewNavigator.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Navigation {
class TreeNavigation : public Utility::ComponentSingleton<TreeNavigation, ViewNavigator> {
public:
    TreeNavigation();
    template <class T>
    using ViewTask = Engine::Task<Engine::Ref<T>>;

    // ---- open; the result is null if the view is not a T
    // Opens a page as the root of the scene.
    template <class T = ViewController>
    ViewTask<T> PushRootAsync(Configuration configuration) {
        const auto view = co_await PushBranchAsync<T>(std::move(configuration));
        _tree.Root = _tree.TopBranch;
        co_return view;
    }
    // Opens a page, or returns to it and closes the views over it. With pop, also closes the previous page.
    template <class T = ViewController>
    ViewTask<T> PushBranchAsync(Configuration configuration, bool pop = false) {
        const bool isCurrent = IsNewestBranch(configuration.Name());
        co_return As<T>(
            co_await Open("Push Branch to ", configuration, &TreeNavigation::PushBranch, isCurrent, pop));
    }
    // Opens a popup or dialog over the visible page.
    template <class T = ViewController>
    ViewTask<T> PushLeafAsync(Configuration configuration) {
        const bool isCurrent =
            !_tree.IsEmptyOpenedView() && _tree.TopBranch->Page().Name == configuration.Name();
        co_return As<T>(co_await Open("Push Leaf : ", configuration, &TreeNavigation::PushLeaf, isCurrent));
    }
    // Opens a page and closes all others except the root.
    template <class T = ViewController>
    ViewTask<T> ChangeBranch(Configuration configuration) {
        const bool isCurrent = IsNewestBranch(configuration.Name());
        co_return As<T>(
            co_await Open("Change Branch to ", configuration, &TreeNavigation::ReplaceBranches, isCurrent));
    }

    // ---- close
    template <class T = ViewController>
    ViewTask<T> GoBackRoot(TransitionType transitionType = TransitionType::None) {
        co_return As<T>(co_await GoBackToRootView(transitionType));
    }
    Engine::Task<> PopAsync(bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None) override;
    Engine::Task<> PopSystemAsync() override { co_return; }  // dialogs are ordinary leaves here
    Engine::Task<> PopViewAsync(Engine::Ref<ViewController> view, bool restoreLast = true) override;
    Engine::Task<> PopToAsync(std::string toViewName, bool restoreLast = true,
                              TransitionType transitionType = TransitionType::None);
    // Shows all views of a hidden branch at once, as they were left.
    Engine::Task<> RestoreBranch(BranchPointer branch);
    // The new scene receives the name of the previous one as parameter "prev_scene".
    Engine::Task<> ChangeSceneAsync(Configuration sceneConfig);
    void ReleaseAllView() override;

    // ---- the back key; the end of a transition also unlocks it
    void LockBackKey(bool active) { _isBackKeyLocked = active; }
    void ProcessBackKey() override;

    // ---- the visible branch
    const Navigation::Tree& Tree() const { return _tree; }
    bool IsTopMostView(const std::string& viewName) const { return GetTopMostViewName() == viewName; }
    std::string GetTopMostViewName() const {
        return _tree.IsEmptyOpenedView() ? "" : _tree.TopBranch->Top().Name;
    }
    template <class T = ViewController>
    T* GetViewController(const std::string& viewName) const {
        if (_tree.IsEmptyOpenedView()) return nullptr;
        const auto& views = _tree.TopBranch->Views;
        const auto found =
            std::find_if(views.rbegin(), views.rend(), [&](auto& desc) { return desc.Name == viewName; });
        return found == views.rend() ? nullptr : dynamic_cast<T*>(found->View.Get());
    }
    SceneObject* ServiceViewGroup() const { return serviceViewGroup.Get(); }
    void SetLoadingStepper(ILoadingStepper* stepper) { _loadingStepper = stepper; }

protected:
    void OnTransitionCount(int count) override;

private:
    using Base = Utility::ComponentSingleton<TreeNavigation, ViewNavigator>;
    using View = Engine::Ref<ViewController>;
    // A view that is being opened, and the state to restore if that fails.
    struct Opening {
        OwnedParameters& owned;
        BranchPointer oldTop;
        std::vector<std::string> oldHistory;
        bool pop = false;
        bool isNew = true;  // false: a hidden page is shown again
        ViewDescription desc;
        FirstFailure failure = {};
    };
    using Steps = Engine::Task<> (TreeNavigation::*)(const Configuration&, Opening&);
    struct WorkingScope {
        explicit WorkingScope(bool& isWorking) : flag(isWorking) { flag = true; }
        ~WorkingScope() { flag = false; }
        bool& flag;
    };

    template <class T>
    static T* As(const View& view) {
        return dynamic_cast<T*>(view.Get());
    }
    bool IsNewestBranch(const std::string& name) const {
        return !_tree.BranchHistory.empty() && _tree.BranchHistory.back() == name;
    }
    void ThrowIfWorking() const;

    Engine::Task<View> Open(const char* logPrefix, Configuration configuration, Steps steps, bool isCurrent,
                            bool pop = false);
    Engine::Task<> PushBranch(const Configuration& configuration, Opening& opening);
    Engine::Task<> PushLeaf(const Configuration& configuration, Opening& opening);
    Engine::Task<> ReplaceBranches(const Configuration& configuration, Opening& opening);
    Engine::Task<> Create(const Configuration& configuration, Opening& opening);
    Engine::Task<> Prepare(const Configuration& configuration, const Opening& opening);
    void RestorePreviousBranch(Opening& opening);

    Engine::Task<View> GoBackToRootView(TransitionType transitionType);
    Engine::Task<> LeaveForRoot(BranchPointer old, FirstFailure& failure);
    // Releases the skipped views first, without hide effect or PopComplete.
    Engine::Task<> Close(ViewDescription popped, bool restores, bool changedBranch,
                         TransitionType transitionType, std::vector<ViewDescription> skipped = {});
    Engine::Task<> RestoreToForegroundAsync(std::string fromViewName, BranchPointer branch,
                                            bool changedBranch, FirstFailure& failure);
    Engine::Task<View> PushRootView(const Configuration& root, OwnedParameters& owned) override;

    Engine::Task<> HideAndPopBranch(BranchPointer branch, FirstFailure& failure);

    void ResetBranch(Branch& branch, FirstFailure& failure);
    void PopOtherBranches(FirstFailure& failure);
    void BringTopPopupForward(const ViewDescription& top);
    void TrySetTopmostPopup();       // keeps only the top popup in the popup layer
    void TryCleanupToplevelPopup();  // moves the top popup back to the page layer
    void PopAllLeaf(Branch& branch, FirstFailure& failure);
    void HideBranch(Branch& branch, FirstFailure& failure);
    // Hides the root's page instead of closing it.
    void PopBranch(const BranchPointer& branch, FirstFailure& failure);

    Navigation::Tree _tree;
    Engine::Ref<SceneObject> serviceViewGroup;
    bool _isBackKeyLocked = false, _lockWorking = false;
    std::string _lastSceneName;

    BOOST_DESCRIBE_CLASS(TreeNavigation, (Base), (), (), (serviceViewGroup))
};
}  // namespace VelmorGames::Navigation
