// A navigator that keeps more than one page. Opening a page hides the one on screen, with all that lies on
// it, and keeps both; going back finds them as they were. What is asked for while another operation runs is
// refused at once. Each new view learns from the parameter "from_view" which one was on top before.
// For games to come: Brisel itself opens its screens with SingleNavigation.
#pragma once
#include "packages/navigation/branches/Tree.h"
#include "packages/navigation/ViewNavigator.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Navigation {
class TreeNavigation : public Utility::ComponentSingleton<TreeNavigation, ViewNavigator> {
public:
    TreeNavigation();
    template <class T>
    using ViewTask = Engine::Task<Engine::Ref<T>>;

    // ---- open; the result is null if the view is of another type
    // A page as the root of the scene.
    template <class T = ViewController>
    ViewTask<T> PushRootAsync(Configuration configuration) {
        const auto view = co_await PushBranchAsync<T>(std::move(configuration));
        _tree.Root = _tree.TopBranch;
        co_return view;
    }
    // A page, or back to it: then what lay on it is gone. With pop, the page that is left goes, too.
    template <class T = ViewController>
    ViewTask<T> PushBranchAsync(Configuration configuration, bool pop = false) {
        const bool isThere = IsNewestBranch(configuration.Name());
        co_return As<T>(
            co_await Open("Push Branch to ", configuration, &TreeNavigation::PushBranch, isThere, pop));
    }
    // A popup or dialog over the page on screen.
    template <class T = ViewController>
    ViewTask<T> PushLeafAsync(Configuration configuration) {
        const bool isThere =
            !_tree.IsEmptyOpenedView() && _tree.TopBranch->Page().Name == configuration.Name();
        co_return As<T>(co_await Open("Push Leaf : ", configuration, &TreeNavigation::PushLeaf, isThere));
    }
    // A page instead of all others but the root.
    template <class T = ViewController>
    ViewTask<T> ChangeBranch(Configuration configuration) {
        const bool isThere = IsNewestBranch(configuration.Name());
        co_return As<T>(
            co_await Open("Change Branch to ", configuration, &TreeNavigation::ReplaceBranches, isThere));
    }

    // ---- close
    template <class T = ViewController>
    ViewTask<T> GoBackRoot(TransitionType transitionType = TransitionType::None) {
        co_return As<T>(co_await GoBackToRootView(transitionType));
    }
    Engine::Task<> PopAsync(bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None) override;
    Engine::Task<> PopSystemAsync() override { co_return; }  // dialogs are leaves like all others
    Engine::Task<> PopViewAsync(Engine::Ref<ViewController> view, bool restoreLast = true) override;
    Engine::Task<> PopToAsync(std::string toViewName, bool restoreLast = true,
                              TransitionType transitionType = TransitionType::None);
    // Shows a branch that waits hidden as it was left, all its views at once.
    Engine::Task<> RestoreBranch(BranchPointer branch);
    // The new scene also learns which one was before, from "prev_scene".
    Engine::Task<> ChangeSceneAsync(Configuration sceneConfig);
    void ReleaseAllView() override;

    // ---- the back key; the end of a transition lifts a lock, too
    void LockBackKey(bool active) { _isBackKeyLocked = active; }
    void ProcessBackKey() override;

    // ---- the branch on screen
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
    // One view on its way to the screen, and what was there before.
    struct Opening {
        OwnedParameters& owned;
        BranchPointer oldTop;
        std::vector<std::string> oldHistory;
        bool pop = false;
        bool isNew = true;  // not a page that waited hidden
        ViewDescription desc;
    };
    using Steps = Engine::Task<> (TreeNavigation::*)(const Configuration&, Opening&);
    struct Working {
        explicit Working(bool& isWorking) : flag(isWorking) { flag = true; }
        ~Working() { flag = false; }
        bool& flag;
    };

    template <class T>
    static T* As(const View& view) {
        return dynamic_cast<T*>(view.Get());
    }
    bool IsNewestBranch(const std::string& name) const {
        return !_tree.BranchHistory.empty() && _tree.BranchHistory.back() == name;
    }
    void RefuseWhileWorking() const;

    Engine::Task<View> Open(const char* what, Configuration configuration, Steps steps, bool isThere,
                            bool pop = false);
    Engine::Task<> PushBranch(const Configuration& configuration, Opening& opening);
    Engine::Task<> PushLeaf(const Configuration& configuration, Opening& opening);
    Engine::Task<> ReplaceBranches(const Configuration& configuration, Opening& opening);
    Engine::Task<> Create(const Configuration& configuration, Opening& opening);
    Engine::Task<> Prepare(const Configuration& configuration, const Opening& opening);
    void TakeBack(Opening& opening);

    Engine::Task<View> GoBackToRootView(TransitionType transitionType);
    Engine::Task<> LeaveForRoot(BranchPointer old);
    // The skipped ones go first, at once and untold.
    Engine::Task<> Close(ViewDescription popped, bool restores, bool changedBranch,
                         TransitionType transitionType, std::vector<ViewDescription> skipped = {});
    Engine::Task<> RestoreToForegroundAsync(std::string fromViewName, BranchPointer branch,
                                            bool changedBranch);
    Engine::Task<View> PushRootView(const Configuration& root, OwnedParameters& owned) override;

    Engine::Task<> HideAndPopBranch(BranchPointer branch);

    void Renew(Branch& branch);
    void PopOtherBranches();
    void BringTopPopupForward(const ViewDescription& top);
    void TrySetTopmostPopup();       // only the top popup stays in front of the pages' group
    void TryCleanupToplevelPopup();  // no popup of a branch that is being left does
    void PopAllLeaf(Branch& branch);
    void HideBranch(Branch& branch);
    void PopBranch(const BranchPointer& branch);  // the root's page is hidden instead

    Navigation::Tree _tree;
    Engine::Ref<SceneObject> serviceViewGroup;
    bool _isBackKeyLocked = false, _lockWorking = false;
    std::string _lastSceneName;

    BOOST_DESCRIBE_CLASS(TreeNavigation, (Base), (), (), (serviceViewGroup))
};
}  // namespace VelmorGames::Navigation
