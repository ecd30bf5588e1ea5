/*
 * Keeps the open views on two stacks and runs pushes, pops and scene changes as transitions of the
 * base class. An operation first waits its turn, then looks at the stack, since earlier operations
 * may have changed it. Pushes go through OpenAsync, and the variants of pop fill in a Closing that
 * CloseAsync carries out. _sceneCount tells a waiting operation that its scene is gone, and
 * _waiting keeps touches blocked and the back key off while operations queue.
 */
#include "packages/navigation/SingleNavigation.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"
#include "packages/navigation/FirstFailure.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(SingleNavigation)

namespace {
constexpr const char* LOG = "SingleNavigation";
constexpr const char* NOTHING_TO_POP = "Pop 실패 : 루트페이지를 제외하고 Pop할 뷰가 존재하지 않는다.";
}  // namespace

SingleNavigation::SingleNavigation() { _logName = LOG; }

// The first caller to resume begins its transition before the next one checks, so only one gets
// through. Touches stay blocked between queued operations: they would be meant for a screen
// that is about to be covered.
Task<> SingleNavigation::WaitForTransition() {
    if (!InTransition()) co_return;
    Log::Warning(LOG, "다른 작업중(" + _transitionCause + ")이라 대기중...");
    ++_waiting;
    co_await WaitUntil([this] { return !InTransition(); });
    --_waiting;
    OnTransitionCount(0);  // accepts touches again if no other operation waits
}

// Adds the queue to the count: with 0 transitions left and 2 operations waiting, the base class
// gets 2.
void SingleNavigation::OnTransitionCount(int count) { Base::OnTransitionCount(count + _waiting); }

// Compares the scene count from before and after the wait. If it was 3 and ReleaseAllView has made
// it 4, the caller is cancelled before it touches the new stack.
Task<> SingleNavigation::WaitInScene() {
    const int scene = _sceneCount;
    co_await WaitForTransition();
    if (scene != _sceneCount) throw OperationCancelled();
}

// ---- push

Task<Ref<ViewController>> SingleNavigation::PushViewAsync(Configuration configuration) {
    Log::Verbose(LOG, "Push : {0}", configuration.Name());
    // Taken before the first wait, so the parameters go back to the pool even if the wait is
    // cancelled.
    OwnedParameters owned(configuration.Parameters());
    co_await (configuration.Layer() == ContentLayer::System ? WaitForTransition() : WaitInScene());
    co_await BeginTransitionAsync(configuration.TransitionType(), configuration.Name());
    // Read after the wait, when the stack is up to date. The flag is saved because OpenAsync sends
    // this view to the background before the new one exists, and a failed push must put it back.
    const Ref<ViewController> below = _viewStack.empty() ? nullptr : _viewStack.back().View;
    const bool wasBackground = below && below->IsBackground;
    ViewDescription desc{configuration.Layer(), configuration.Name(), nullptr};
    const auto failure = co_await ExceptionOf(OpenAsync(configuration, desc, owned));
    // A view that was already shown when the failure came stays open; an earlier failure removes
    // it. Either way the transition ends first, and then the caller gets the exception.
    if (failure && !(desc.View && desc.View->Showed)) {
        ReleaseFailedView(desc);
        if (below) below->IsBackground = wasBackground;
    }
    co_await EndTransitionAsync(configuration.TransitionType());
    if (failure) std::rethrow_exception(failure);
    desc.View->TransitionComplete();
    co_return desc.View;
}

Task<> SingleNavigation::OpenAsync(const Configuration& configuration, ViewDescription& desc,
                                   OwnedParameters& owned) {
    if (!_viewStack.empty()) _viewStack.back().View->Background(desc.Name);
    desc.View = co_await SpawnViewAsync(configuration);
    StackOf(desc.Layer).push_back(desc);
    co_await desc.View->PrepareAsync(configuration.Parameters());
    desc.View->SetActive(true);
    co_await PushAndShowView(desc, configuration.Parameters(), owned);
}

void SingleNavigation::ReleaseFailedView(const ViewDescription& desc) {
    if (!desc.View) return;
    Remove(desc);
    DespawnFailedView(desc);
}

// ---- pops

Task<> SingleNavigation::PopAsync(bool restoreLast, TransitionType transitionType) {
    co_await WaitInScene();
    if (_viewStack.size() <= 1) co_return Log::Warning(LOG, NOTHING_TO_POP);
    // An unsupported type throws here, while the stack is still unchanged.
    CheckTransition(transitionType, LOG);
    const ViewDescription popped = _viewStack.back();
    // Removed before CloseAsync, which restores first here and takes the last entry as the view to
    // bring forward. With A and B open, B leaves the stack and A is restored before B hides.
    _viewStack.pop_back();
    co_await CloseAsync({{popped}, popped.Name, transitionType, restoreLast, popped.Name});
}

Task<> SingleNavigation::PopSystemAsync() {
    co_await WaitForTransition();
    if (_systemViewStack.empty()) co_return Log::Warning(LOG, NOTHING_TO_POP);
    const ViewDescription popped = _systemViewStack.back();
    _systemViewStack.pop_back();
    co_await CloseAsync({{popped}, popped.Name});
}

Task<> SingleNavigation::PopViewAsync(Ref<ViewController> view, bool restoreLast) {
    const auto isThisView = [&](const ViewDescription& desc) { return desc.View == view; };
    // Looked up before the wait only to choose how to wait. The entry itself is searched
    // afterwards, since the stack may have changed; a null view or one closed meanwhile ends the
    // call quietly.
    const bool isSystem = std::ranges::any_of(_systemViewStack, isThisView);
    co_await (isSystem ? WaitForTransition() : WaitInScene());
    const Stack& stack = isSystem ? _systemViewStack : _viewStack;
    const auto found = view ? std::ranges::find_if(stack, isThisView) : stack.end();
    if (found == stack.end()) co_return;
    // The top page or popup takes the PopAsync route, with its guard for the root page. Any other
    // view is closed in place, and restoreLast has no effect on it.
    if (!isSystem && &*found == &stack.back()) co_return co_await PopAsync(restoreLast);
    co_await CloseAsync({{*found}, found->Name});
}

// Keep the view on its stack until it is released, so that hooks can still find it.
Task<> SingleNavigation::PopSpecific(std::string popViewName, bool restoreLast,
                                     TransitionType transitionType) {
    co_await WaitInScene();
    const ViewDescription* found = Find(popViewName);
    if (!found) co_return Log::Warning(LOG, "Pop 실패 : " + popViewName + "는 Push된 뷰-기록이 없다.");
    if (found == &_viewStack.back()) co_return co_await PopAsync(restoreLast, transitionType);
    CheckTransition(transitionType, LOG);
    // Copied because found points into the stack, and removing the entry would invalidate it.
    const ViewDescription popped = *found;
    co_await CloseAsync({{popped}, popped.Name, transitionType, restoreLast, popped.Name});
}

Task<> SingleNavigation::PopToAsync(std::string toViewName, bool restoreLast, TransitionType transitionType) {
    co_await WaitInScene();
    const ViewDescription* target = Find(toViewName);
    if (!target) co_return Log::Warning(LOG, "Pop 실패 : " + toViewName + "는 Push된 뷰-기록이 없다.");
    if (target == &_viewStack.back()) co_return;
    CheckTransition(transitionType, LOG);
    // Lists the views above the target, top first. With A, B, C, D open and B as target, the
    // offset is 1 and the range stops 2 before rend(), which leaves D and C.
    const Stack leaving(_viewStack.rbegin(), _viewStack.rend() - (target - _viewStack.data()) - 1);
    // The target becomes the last entry only after the views above it are removed, so the restore
    // has to follow the closing.
    co_await CloseAsync({.views = leaving,
                         .cause = "Pop To " + toViewName,
                         .transitionType = transitionType,
                         .restores = restoreLast,
                         .fromViewName = toViewName,
                         .restoresFirst = false});
}

Task<Ref<ViewController>> SingleNavigation::GoBackToRootView(TransitionType transitionType) {
    if (_viewStack.empty()) throw InvalidOperationError("there is no root page");
    Log::Verbose(LOG, "Go back Main({0})", _viewStack.front().Name);
    co_await WaitInScene();
    // Unlike in PopAsync, having only the root page open is an exception here, not a warning.
    if (_viewStack.size() == 1) throw NavigationException("이미 루트 페이지에 있다.");
    CheckTransition(transitionType, LOG);
    const Stack leaving(_viewStack.rbegin(), _viewStack.rend() - 1);
    const Ref<ViewController> root = _viewStack.front().View;
    co_await CloseAsync({.views = leaving,
                         .cause = "Go Back Root",
                         .transitionType = transitionType,
                         .restores = true,
                         .fromViewName = leaving.front().Name,
                         .restoresFirst = false});
    co_return root;  // null if the caller of a closed popup has changed the scene
}

// The holds keep released views alive until PopComplete, in which a popup returns its result. Its caller may
// open and close views at once, so the stack must be up to date by then.
Task<> SingleNavigation::CloseAsync(Closing closing) {
    co_await BeginTransitionAsync(closing.transitionType, closing.cause);
    // Collects failures instead of throwing at once, so that one failing hook neither leaves the
    // remaining views open nor the transition running. The caller gets the exception at the end.
    FirstFailure failure;
    if (closing.restores && closing.restoresFirst)
        failure.Keep(co_await ExceptionOf(RestoreToForegroundAsync(closing.fromViewName)));
    std::vector<ObjectHold> holds;
    for (ViewDescription& desc : closing.views) {
        if (!closing.restoresFirst) Remove(desc);
        if (desc.View) failure.Keep(co_await ExceptionOf(desc.View->HideAsync()));
        if (desc.View && !desc.View->CanPop()) desc.View = nullptr;  // released with its scene: no result
        if (desc.View) {
            holds.emplace_back(desc.View->Owner());
            failure.Try([&] { ReleaseViewDesc(desc); });
        }
        Remove(desc);
    }
    if (closing.restores && !closing.restoresFirst)
        failure.Keep(co_await ExceptionOf(RestoreToForegroundAsync(closing.fromViewName)));
    // Ends before PopComplete, so that a view opened from there need not wait for this transition.
    failure.Keep(co_await ExceptionOf(EndTransitionAsync(closing.transitionType)));
    for (const ViewDescription& desc : closing.views)
        if (desc.View) failure.Try([&] { desc.View->PopComplete(); });
    failure.Throw();
}

Task<> SingleNavigation::RestoreToForegroundAsync(std::string fromViewName) {
    if (_viewStack.empty()) co_return;  // released meanwhile
    const ViewDescription top = _viewStack.back();
    if (top.Layer == ContentLayer::Popup) top.View->Owner().SetParent(GetLayerTransform(ContentLayer::Popup));
    FirstFailure failure;
    // A failure here is kept until the view is active and shown, so the player is not left without
    // a visible view.
    failure.Keep(co_await ExceptionOf(top.View->ForegroundingAsync(fromViewName)));
    top.View->SetActive(true);
    top.View->ForceShow();
    failure.Try([&] { top.View->Foregrounded(fromViewName); });
    failure.Throw();
}

// ---- scenes

Task<> SingleNavigation::ChangeSceneAsync(Configuration sceneConfig) {
    Log::Verbose(LOG, "ChangeScene : {0}", sceneConfig.Name());
    const OwnedParameters owned(sceneConfig.Parameters());
    // Not WaitInScene: a scene change that waits behind another one is still carried out.
    co_await WaitForTransition();
    co_await EnterScene(sceneConfig);
}

// Begins no transition of its own because EnterScene already runs one. Going through PushViewAsync
// would wait for that same transition and never finish.
Task<Ref<ViewController>> SingleNavigation::PushRootView(const Configuration& root, OwnedParameters& owned) {
    ViewDescription desc{root.Layer(), root.Name(), nullptr};
    if (const auto failure = co_await ExceptionOf(OpenAsync(root, desc, owned))) {
        if (!(desc.View && desc.View->Showed)) ReleaseFailedView(desc);
        std::rethrow_exception(failure);
    }
    co_return desc.View;
}

// Also cancels waiting operations on pages and popups; see WaitInScene.
void SingleNavigation::ReleaseAllView() {
    ++_sceneCount;
    // Passes a copy, so the stack still lists the views while their hooks run.
    ReleaseViews(_viewStack);
    _viewStack.clear();
}

// ---- the back key

void SingleNavigation::ProcessBackKey() {
    if (!AbleToBackKeyProcess() || _viewStack.empty()) return;
    const Ref<ViewController> view = _viewStack.back().View;
    if (view->IsActiveBackKey()) view->BackKey();
}

// ---- the stack

bool SingleNavigation::IsTopMostView(const std::string& viewName) const {
    if (_viewStack.empty()) throw InvalidOperationError("there is no view");
    return _viewStack.back().Name == viewName;
}

std::string SingleNavigation::GetTopViewName() const {
    return _viewStack.empty() ? "None" : _viewStack.back().Name;
}

const ViewDescription* SingleNavigation::Find(const std::string& viewName) const {
    // Searches from the top down: with A, B, A open it returns the last A. The pointer is valid
    // only until the stack changes.
    const auto found = std::find_if(_viewStack.rbegin(), _viewStack.rend(),
                                    [&](const ViewDescription& desc) { return desc.Name == viewName; });
    return found == _viewStack.rend() ? nullptr : &*found;
}

// Compares views, not names, so another entry with the same name stays.
void SingleNavigation::Remove(const ViewDescription& desc) {
    std::erase_if(StackOf(desc.Layer), [&](const ViewDescription& entry) { return entry.View == desc.View; });
}

void SingleNavigation::PushToastMessage(const std::string& message, float duration) {
    if (toastMessageController) toastMessageController->ShowAsync(message, duration).Forget();
}
}  // namespace VelmorGames::Navigation
