/*
 * Opens and closes views on a tree of branches and keeps the screen in step with it. Open runs the
 * checks, the lock and the transition around one of the steps PushBranch, PushLeaf or
 * ReplaceBranches. The steps share an Opening, which holds the previous branch and history, so
 * that RestorePreviousBranch can undo a failed opening. The pop methods change the tree first and
 * leave the visible part to Close. Failures of single views are collected in a FirstFailure and
 * thrown after the transition has ended, so that one bad view does not stop the rest of the work.
 */
#include "extras/navigation/TreeNavigation.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(TreeNavigation)

namespace {
constexpr const char* LOG = "TreeNavigation";
constexpr const char* NOTHING_TO_POP = "Pop 실패 : Push된 뷰-기록이 없다.";
}  // namespace

TreeNavigation::TreeNavigation() { _logName = LOG; }

void TreeNavigation::ThrowIfWorking() const {
    if (_lockWorking) throw NavigationException("다른 작업중이다.");
}

void TreeNavigation::OnTransitionCount(int count) {
    ViewNavigator::OnTransitionCount(count);
    // The back key is ignored as long as at least one transition is counted.
    _isBackKeyLocked = count > 0;
}

void TreeNavigation::ProcessBackKey() {
    if (_isBackKeyLocked || _tree.IsEmptyOpenedView()) return;
    // Only the top view is asked; if it refuses the back key, the views below do not get it.
    const View view = _tree.TopBranch->Top().View;
    if (view->IsActiveBackKey()) view->BackKey();
}

// ---- open

Task<TreeNavigation::View> TreeNavigation::Open(const char* logPrefix, Configuration configuration,
                                                Steps steps, bool isCurrent, bool pop) {
    OwnedParameters owned(configuration.Parameters());
    const std::string top = _tree.GetTopViewName();
    const bool isLeaf = steps == &TreeNavigation::PushLeaf;
    Log::Verbose(LOG, "{0}{1}{2}{3}", logPrefix, configuration.Name(), isLeaf ? ", from : " : " from ", top);
    // Both checks throw before the lock is taken, the transition begins or the tree changes, so
    // nothing has to be undone.
    ThrowIfWorking();
    if (isCurrent) throw NavigationException("이미 같은 브랜치를 사용중이다.");

    const WorkingScope working(_lockWorking);
    // Set before the steps, so that PrepareAsync can already read it. The value is "None" if no
    // view was open.
    configuration.Parameters().Set("from_view", top);
    co_await BeginTransitionAsync(configuration.TransitionType());
    // Saves what RestorePreviousBranch needs. The shared pointer keeps the old branch alive even
    // if it is removed from the tree.
    Opening opening{owned,
                    _tree.TopBranch,
                    _tree.BranchHistory,
                    pop,
                    true,
                    {configuration.Layer(), configuration.Name(), nullptr}};
    FirstFailure& failure = opening.failure;
    // The exception is kept as a value, so that the tree is restored and the transition ended
    // before it is thrown below.
    failure.Keep(co_await ExceptionOf((this->*steps)(configuration, opening)));
    if (failure) RestorePreviousBranch(opening);
    failure.Keep(co_await ExceptionOf(EndTransitionAsync(configuration.TransitionType())));
    failure.Throw();
    opening.desc.View->TransitionComplete();
    co_return opening.desc.View;
}

// A page stands in the history once: its old entry goes and Create adds it at the end. [Home,
// Shop] becomes [Shop, Home] when Home is pushed again. With pop, the branch being left loses its
// entry: pushing Bag from Shop gives [Home, Bag].
Task<> TreeNavigation::PushBranch(const Configuration& configuration, Opening& opening) {
    TryCleanupToplevelPopup();
    _tree.TryRemoveBranchHistory(configuration.Name());
    if (opening.pop && !_tree.BranchHistory.empty()) _tree.BranchHistory.pop_back();
    co_await Create(configuration, opening);
    co_await Prepare(configuration, opening);
    if (!opening.isNew) ResetBranch(*_tree.TopBranch, opening.failure);
    // Null if the page is in the branch that was already on top, which must not be hidden or
    // closed.
    const BranchPointer left = opening.oldTop == _tree.TopBranch ? nullptr : opening.oldTop;
    if (left && !left->IsEmpty()) {
        // The page is told that it goes to the background only if its branch is kept.
        if (!opening.pop) opening.failure.Try([&] { left->Page().View->Background(configuration.Name()); });
        HideBranch(*left, opening.failure);
    }
    co_await PushAndShowView(opening.desc, configuration.Parameters(), opening.owned);
    if (opening.pop) PopBranch(left, opening.failure);  // only now: it is restored if the new page fails
}

Task<> TreeNavigation::PushLeaf(const Configuration& configuration, Opening& opening) {
    co_await Create(configuration, opening);
    co_await Prepare(configuration, opening);
    // The new view has been spawned by now, so if it is a popup, the older ones leave the popup
    // layer for it.
    TrySetTopmostPopup();
    co_await PushAndShowView(opening.desc, configuration.Parameters(), opening.owned);
}

Task<> TreeNavigation::ReplaceBranches(const Configuration& configuration, Opening& opening) {
    TryCleanupToplevelPopup();
    // The visible branch is spared here and closed only after the new page is shown. With root
    // Home, [Home, Shop, Bag] becomes [Home], and opening Mail then gives [Home, Mail].
    PopOtherBranches(opening.failure);
    _tree.TryRemoveBranchHistory(configuration.Name());
    co_await Create(configuration, opening);
    co_await Prepare(configuration, opening);
    if (!opening.isNew) ResetBranch(*_tree.TopBranch, opening.failure);
    co_await PushAndShowView(opening.desc, configuration.Parameters(), opening.owned);
    if (opening.oldTop != _tree.TopBranch) PopBranch(opening.oldTop, opening.failure);
    // Comes last, when the old views have been released.
    App().resources.FreeUnused();
}

// A page is opened in its own branch, new or existing; other views are added to the visible branch.
Task<> TreeNavigation::Create(const Configuration& configuration, Opening& opening) {
    const bool isPage = configuration.Layer() == ContentLayer::Page;
    // GetBranch makes an empty branch for a new page. Other views need a visible branch; without
    // one the method throws before the tree changes.
    const BranchPointer branch = isPage ? _tree.GetBranch(configuration.Name()) : _tree.TopBranch;
    if (!branch)
        throw InvalidOperationError(configuration.Name() + " cannot be opened without a page below it");
    if (isPage) _tree.BranchHistory.push_back(configuration.Name());
    // False only for a page whose branch still has its views; that page is used again instead of
    // being spawned.
    opening.isNew = !isPage || branch->IsEmpty();
    _tree.TopBranch = branch;
    if (opening.isNew) {
        // If this throws, the view stays null and a new branch stays empty; RestorePreviousBranch
        // removes that branch and its history entry.
        opening.desc.View = co_await SpawnViewAsync(configuration);
        branch->Views.push_back(opening.desc);
    } else {
        opening.desc = branch->Page();
    }
}

Task<> TreeNavigation::Prepare(const Configuration& configuration, const Opening& opening) {
    // The view is activated only after its preparation has finished.
    co_await opening.desc.View->PrepareAsync(configuration.Parameters());
    opening.desc.View->SetActive(true);
}

// Restores the previous branch and the history after a view has failed to open.
void TreeNavigation::RestorePreviousBranch(Opening& opening) {
    const View view = opening.desc.View;
    // A view that was shown stays open; the failure then came later, for instance while the old
    // branch was being closed.
    if (view && view->Showed) return;
    const BranchPointer entered = _tree.TopBranch;
    if (opening.isNew && entered) {
        // Removes the new view only, so a failed leaf leaves the other views of its branch in
        // place.
        std::erase_if(entered->Views, [&](const ViewDescription& desc) { return desc.View == view; });
        if (entered->IsEmpty()) _tree.Remove(entered->Name);
        if (view) DespawnFailedView(opening.desc);
    } else if (entered != opening.oldTop) {
        HideBranch(*entered, opening.failure);  // as before the failed opening
    }
    const bool hadPage = opening.oldTop && !opening.oldTop->IsEmpty();
    _tree.TopBranch = hadPage ? opening.oldTop : nullptr;
    // Has no effect if the branch is still in the tree, as the same pointer is set under the same
    // name.
    if (hadPage) _tree.Put(opening.oldTop);
    _tree.BranchHistory.clear();
    // Branches closed in the meantime are left out: if Shop is gone, [Home, Shop, Bag] is restored
    // as [Home, Bag].
    for (const std::string& name : opening.oldHistory)
        if (_tree.Find(name)) _tree.BranchHistory.push_back(name);
    if (!hadPage) return;
    // PushBranch may have sent the page to the background and hidden these views, so both are
    // reversed without an animation.
    for (const ViewDescription& desc : opening.oldTop->Views) {
        desc.View->IsBackground = false;
        desc.View->SetActive(true);
        desc.View->ForceShow();
    }
    BringTopPopupForward(opening.oldTop->Top());
}

// ---- close

Task<> TreeNavigation::PopAsync(bool restoreLast, TransitionType transitionType) {
    ThrowIfWorking();
    if (_tree.IsEmptyOpenedView()) throw NavigationException(NOTHING_TO_POP);
    // Checked before the pop, so that a refused transition leaves the tree unchanged.
    CheckTransition(transitionType, LOG);
    const BranchPointer old = _tree.TopBranch;
    // The tree changes before anything on screen does. The old pointer is kept to tell Close
    // whether another branch became visible.
    const auto [popped, newTop] = _tree.PopFromTopBranch();
    co_await Close(popped, newTop && restoreLast, old != _tree.TopBranch, transitionType);
}

// Closes only the top view: views over another one must be closed first.
Task<> TreeNavigation::PopViewAsync(Ref<ViewController> view, bool restoreLast) {
    // For a view that is not on top, or without open views, this returns without an error.
    if (!_tree.IsEmptyOpenedView() && _tree.TopBranch->Top().View == view) co_await PopAsync(restoreLast);
}

Task<> TreeNavigation::PopToAsync(std::string toViewName, bool restoreLast, TransitionType transitionType) {
    ThrowIfWorking();
    bool isKnown = false;
    for (const BranchPointer& branch : _tree.All())
        for (const ViewDescription& desc : branch->Views) isKnown |= desc.Name == toViewName;
    if (_tree.IsEmptyOpenedView() || !isKnown) throw NavigationException(NOTHING_TO_POP);
    // The target is already on top, so nothing is closed.
    if (GetTopMostViewName() == toViewName) co_return;
    CheckTransition(transitionType, LOG);
    const BranchPointer old = _tree.TopBranch;
    std::vector<ViewDescription> skipped;
    auto last = _tree.PopFromTopBranch();
    // Only the last popped view gets a hide animation. From [Shop, Detail, Notice] back to Shop,
    // Notice is popped first and goes to skipped, then Detail is popped and passed to Close as the
    // view to hide.
    while (last.newTop && last.newTop->Name != toViewName) {
        skipped.push_back(last.popped);
        last = _tree.PopFromTopBranch();
    }
    co_await Close(last.popped, last.newTop && restoreLast, old != _tree.TopBranch, transitionType, skipped);
}

Task<> TreeNavigation::Close(ViewDescription popped, bool restores, bool changedBranch,
                             TransitionType transitionType, std::vector<ViewDescription> skipped) {
    // Keeps the object for PopComplete, which is called after the view has been released.
    const ObjectHold hold(popped.View->Owner());
    FirstFailure failure;
    {
        // The block ends before PopComplete, so the lock is free again when that hook runs.
        const WorkingScope working(_lockWorking);
        co_await BeginTransitionAsync(transitionType);
        for (const ViewDescription& desc : skipped) failure.Try([&] { ReleaseViewDesc(desc); });
        // Done before the popped view hides, so that the view below is already there when it
        // disappears.
        if (restores) co_await RestoreToForegroundAsync(popped.Name, _tree.TopBranch, changedBranch, failure);
        failure.Keep(co_await ExceptionOf(popped.View->HideAsync()));
        failure.Try([&] { ReleaseViewDesc(popped); });
        failure.Keep(co_await ExceptionOf(EndTransitionAsync(transitionType)));
    }
    failure.Try([&] { popped.View->PopComplete(); });  // may open the next view
    failure.Throw();
}

Task<TreeNavigation::View> TreeNavigation::GoBackToRootView(TransitionType transitionType) {
    if (!_tree.Root) throw InvalidOperationError("there is no root page");
    Log::Verbose(LOG, "Go back root({0})", _tree.Root->Name);
    ThrowIfWorking();
    if (_tree.TopBranch == _tree.Root) throw NavigationException("이미 루트 페이지에 있다.");
    const WorkingScope working(_lockWorking);
    co_await BeginTransitionAsync(transitionType);
    FirstFailure failure;
    co_await LeaveForRoot(_tree.TopBranch, failure);
    failure.Keep(co_await ExceptionOf(EndTransitionAsync(transitionType)));
    failure.Throw();
    co_return _tree.Root->Top().View;
}

// The old branch is passed as a pointer of its own, since the caller passes TopBranch, which is
// reassigned here. The pointer also keeps the branch alive after ClearBranch has dropped it from
// the tree.
Task<> TreeNavigation::LeaveForRoot(BranchPointer old, FirstFailure& failure) {
    const std::string from = old ? old->Page().Name : "None";
    TryCleanupToplevelPopup();
    // Must run while the old branch is still the top one, since that branch is spared and hidden
    // with its animation below.
    PopOtherBranches(failure);
    _tree.TopBranch = _tree.Root;
    _tree.ClearBranch();
    if (old) co_await HideAndPopBranch(old, failure);
    co_await RestoreToForegroundAsync(from, _tree.Root, true, failure);
}

Task<> TreeNavigation::HideAndPopBranch(BranchPointer branch, FirstFailure& failure) {
    // The tasks are collected first and awaited together, and nothing is released until all views
    // have finished hiding.
    std::vector<Task<>> hiding;
    for (const ViewDescription& desc : branch->Views) hiding.push_back(desc.View->HideAsync());
    failure.Keep(co_await ExceptionOf(WhenAll(hiding)));
    while (!branch->IsEmpty()) {
        const ViewDescription desc = branch->Top();
        // Taken out before the release, so that the loop ends even if the release fails.
        branch->Views.pop_back();
        failure.Try([&] { ReleaseViewDesc(desc); });
    }
}

Task<> TreeNavigation::RestoreToForegroundAsync(std::string fromViewName, BranchPointer branch,
                                                bool changedBranch, FirstFailure& failure) {
    const ViewDescription top = branch->Top();
    // HideBranch has deactivated all views of a branch that was left, so all are shown again.
    // Within the same branch only the top view needs it.
    if (changedBranch) {
        // Goes through a copy, so that changes to the branch during the calls do not break the
        // loop. It skips the page, which follows with its own hooks.
        for (const ViewDescription& leaf : std::vector(branch->Views.begin() + 1, branch->Views.end())) {
            leaf.View->SetActive(true);
            leaf.View->ForceShow();
        }
        const ViewDescription page = branch->Page();
        // A failure here is kept, and the page is shown all the same.
        failure.Keep(co_await ExceptionOf(page.View->ForegroundingAsync(fromViewName)));
        page.View->SetActive(true);
        page.View->ForceShow();
        failure.Try([&] { page.View->Foregrounded(fromViewName); });
        failure.Try([&] { Foreground.Emit(page.Name, *page.View); });
    }
    BringTopPopupForward(top);
    top.View->SetActive(true);
    top.View->ForceShow();
}

// ---- whole branches

// Starts with the page, so that its leaves are in front of it again.
Task<> TreeNavigation::RestoreBranch(BranchPointer branch) {
    std::vector<Task<>> showing;
    // Each view is moved to the last place in turn, so the top view ends in front.
    for (const ViewDescription& desc : std::vector(branch->Views)) {
        desc.View->SetActive(true);
        desc.View->Owner().SetSiblingIndex(SceneObject::LAST);
        showing.push_back(desc.View->ShowAsync());
    }
    BringTopPopupForward(branch->Top());
    co_await WhenAll(showing);
}

// Resets a hidden page before it is pushed again: closes the views over it and calls its pop hook.
void TreeNavigation::ResetBranch(Branch& branch, FirstFailure& failure) {
    PopAllLeaf(branch, failure);
    const ViewDescription page = branch.Page();
    page.View->Owner().SetSiblingIndex(SceneObject::LAST);
    // The hook is called only for a page that is still marked as pushed.
    if (page.View->Pushed) failure.Try([&] { page.View->Pop(); });
}

// Closes all branches except the visible one and the page of the root.
void TreeNavigation::PopOtherBranches(FirstFailure& failure) {
    // GetBranches returns a list of its own, so PopBranch can remove branches from the tree during
    // the loop.
    for (const BranchPointer& branch : _tree.GetBranches())
        if (branch != _tree.TopBranch) PopBranch(branch, failure);
    // The history is reduced to the root, although the visible branch is still open; callers then
    // set or add the branch that comes next.
    _tree.BranchHistory.clear();
    if (_tree.Root) {
        _tree.BranchHistory.push_back(_tree.Root->Name);
        PopAllLeaf(*_tree.Root, failure);
    }
}

void TreeNavigation::BringTopPopupForward(const ViewDescription& top) {
    if (top.Layer == ContentLayer::Popup) {
        SceneObject& popup = top.View->Owner();
        popup.SetParent(GetLayerTransform(ContentLayer::Popup));
        popup.SetSiblingIndex(SceneObject::LAST);  // a popup that failed to open may still be there
    }
    TrySetTopmostPopup();
}

void TreeNavigation::TrySetTopmostPopup() {
    SceneObject& popups = GetLayerTransform(ContentLayer::Popup);
    // Moves popups from the front of the list until one is left: of A, B and C, only C stays in
    // the popup layer. Each move shortens the list, so the loop ends.
    while (popups.Children().size() > 1)
        popups.Children().front()->SetParent(GetLayerTransform(ContentLayer::Page));
}

void TreeNavigation::TryCleanupToplevelPopup() {
    // Moves the visible popup down to the page layer before its branch is left, so that it does
    // not stay above the next page.
    if (!_tree.IsEmptyOpenedView() && _tree.TopBranch->Top().Layer == ContentLayer::Popup)
        _tree.TopBranch->Top().View->Owner().SetParent(GetLayerTransform(ContentLayer::Page));
}

void TreeNavigation::PopAllLeaf(Branch& branch, FirstFailure& failure) {
    // Closes from the top down and stops at the page, which stays in the branch.
    while (branch.Views.size() > 1) {
        const ViewDescription leaf = branch.Top();
        branch.Views.pop_back();
        failure.Try([&] { ReleaseViewDesc(leaf); });
    }
}

void TreeNavigation::HideBranch(Branch& branch, FirstFailure& failure) {
    for (auto desc = branch.Views.rbegin(); desc != branch.Views.rend(); ++desc) {
        failure.Try([&] { desc->View->ForceHide(); });
        // Outside Try, so the view is deactivated even if ForceHide throws. The views stay in the
        // branch and can be shown again.
        desc->View->SetActive(false);
    }
}

void TreeNavigation::PopBranch(const BranchPointer& branch, FirstFailure& failure) {
    // A missing or empty branch is accepted, so callers can pass the previous branch without a
    // check.
    if (!branch || branch->IsEmpty()) return;
    PopAllLeaf(*branch, failure);
    // The root is only hidden and keeps its page, so that GoBackToRootView can return to it.
    if (branch == _tree.Root) {
        HideBranch(*branch, failure);
    } else {
        // Copied, because Page returns a reference into the list that is cleared next.
        const ViewDescription page = branch->Page();
        branch->Views.clear();
        _tree.Remove(branch->Name);
        failure.Try([&] { ReleaseViewDesc(page); });
    }
}

void TreeNavigation::ReleaseAllView() {
    for (const BranchPointer& branch : _tree.All()) ReleaseViews(branch->Views);
    // Comes after the release, since it drops the branches, the history and the root.
    _tree.Deinit();
}

// ---- scenes

Task<> TreeNavigation::ChangeSceneAsync(Configuration sceneConfig) {
    const OwnedParameters owned(sceneConfig.Parameters());
    const std::string top = _tree.GetTopViewName();
    Log::Verbose(LOG, "ChangeScene : {0} from :{1}", sceneConfig.Name(), top);
    ThrowIfWorking();
    // exchange stores the new scene name and returns the old one: going from Lobby to Battle sets
    // prev_scene to "Lobby" and keeps "Battle" for the next change.
    sceneConfig.Parameters()
        .Set("from_view", top)
        .Set("prev_scene", std::exchange(_lastSceneName, sceneConfig.Name()));
    co_await EnterScene(sceneConfig);
}

Task<TreeNavigation::View> TreeNavigation::PushRootView(const Configuration& root, OwnedParameters& owned) {
    // Runs PushBranch without the lock and transition of Open. There is no previous branch or
    // history, so nothing is hidden, and a failure leaves the history empty.
    Opening opening{owned, nullptr, {}, false, true, {root.Layer(), root.Name(), nullptr}};
    if (const auto failure = co_await ExceptionOf(PushBranch(root, opening))) {
        RestorePreviousBranch(opening);
        std::rethrow_exception(failure);
    }
    // Set only after success, so a failed page does not become the root.
    _tree.Root = _tree.TopBranch;
    co_return opening.desc.View;
}
}  // namespace VelmorGames::Navigation
