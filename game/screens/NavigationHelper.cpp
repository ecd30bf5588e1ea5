/*
 * Turns the enum values for scenes, pages and popups into names and configurations, and hands them
 * to the one SingleNavigation, which does the actual opening, closing and transitions. Functions
 * that return a Task let the caller wait for the end; their plain counterparts start the same task
 * and forget it, so the caller gets no result. The functions that wait for an answer build on the
 * push functions: they first await the opened view, then its closing.
 */
#include "game/screens/NavigationHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/navigation/SingleNavigation.h"

namespace Brisel::Helper {
using namespace Engine;
using VelmorGames::Navigation::Configuration;
using VelmorGames::Navigation::ContentLayer;
using VelmorGames::Navigation::SingleNavigation;

namespace {
// The enumerator's own text becomes the view name, so renaming an enumerator also changes which
// view is opened. Returns the unfinished builder so that callers can add a transition or sorting
// before Build().
template <class View>
Configuration::Builder Configure(View view, ContentLayer layer, Parameters& parameters) {
    return Configuration::Builder().SetName(ToText(view), true).SetLayer(layer).SetParameters(parameters);
}
// Parameters of a dialog: its texts, and captions for the buttons that it has.
Parameters& DialogParameters(const std::string& title, const std::string& explain, bool isCancel, bool isOk) {
    Parameters& param = NavigationHelper::SpawnParam().Set("title", title).Set("explain", explain);
    // A button that is not wanted gets no caption entry at all, rather than an empty one.
    if (isCancel) param.Set("cancel", LocalizeHelper::FromPopup("Not_Now"));
    if (isOk) param.Set("ok", LocalizeHelper::FromCommon("Ok"));
    return param;
}
}  // namespace

SingleNavigation& NavigationHelper::Navigation() { return SingleNavigation::Instance(); }
// Lets the GetViewController template in the header reach the navigation, whose class is only
// declared there. The template casts the result and yields null if the view has another type.
VelmorGames::Navigation::ViewController* NavigationHelper::FindView(const std::string& name) {
    return Navigation().GetViewController(name);
}
// Also the default argument of the opening functions; it is evaluated anew on each call that
// passes no parameters.
Parameters& NavigationHelper::SpawnParam() { return SingleNavigation::SpawnParam(); }
void NavigationHelper::DespawnParam(Parameters* parameters) { SingleNavigation::DespawnParam(parameters); }

void NavigationHelper::ChangeScene(Scene scene, Parameters& parameters, TransitionType transitionType) {
    const auto configuration =
        Configure(scene, ContentLayer::Page, parameters).SetTransitionType(transitionType).Build();
    Navigation().ChangeSceneAsync(configuration).Forget();
}

// ---- open

Task<Ref<PopupController>> NavigationHelper::PushPopupAsync(Popup popup, Parameters& parameters) {
    return Navigation().PushAsync<PopupController>(Configure(popup, ContentLayer::Popup, parameters).Build());
}

void NavigationHelper::PushPopup(Popup popup, Parameters& parameters) {
    PushPopupAsync(popup, parameters).Forget();
}

Task<Ref<SystemDialogController>> NavigationHelper::PushSystemAsync(SystemPopup popup,
                                                                    Parameters& parameters) {
    return Navigation().PushAsync<SystemDialogController>(
        Configure(popup, ContentLayer::System, parameters).SetAutoSorting(false).Build());
}

Task<Ref<PageController>> NavigationHelper::PushPageAsync(Page page, Parameters& parameters,
                                                          TransitionType type) {
    return Navigation().PushAsync<PageController>(
        Configure(page, ContentLayer::Page, parameters).SetTransitionType(type).Build());
}

void NavigationHelper::PushPage(Page page, Parameters& parameters, TransitionType transitionType) {
    PushPageAsync(page, parameters, transitionType).Forget();
}

// ---- open, and wait until the player has closed it

Task<DialogResult> NavigationHelper::WaitForPopPushPopup(Popup popup, Parameters& parameters) {
    // The first wait ends when the popup is shown, the second when it has been closed.
    const auto controller = co_await PushPopupAsync(popup, parameters);
    co_return (co_await controller->WaitForPopAsync()).Result;
}

Task<DialogResult> NavigationHelper::WaitForPopPushSystemAsync(SystemPopup popup, Parameters& parameters) {
    const auto dialog = co_await PushSystemAsync(popup, parameters);
    co_return co_await dialog->WaitForPopAsync();
}

// Texts and callback are taken by value because a coroutine can outlive the caller's arguments;
// the callback is needed after the wait.
Task<> NavigationHelper::WaitForHidePushAskAgainAsync(std::string title, std::string explain, bool isCancel,
                                                      bool isOk, Action okEndCodeAction) {
    Parameters& param = DialogParameters(title, explain, isCancel, isOk).Set("active_last_view", false);
    const DialogResult answer = co_await WaitForPopPushPopup(Popup::MessagePopup, param);
    // Runs after the popup has closed, and only for Ok. The test for an empty callback matters,
    // since calling an empty std::function throws.
    if (answer == DialogResult::Ok && okEndCodeAction) okEndCodeAction();
}

Task<> NavigationHelper::WaitForPopSystemPopupAsync(std::string explain, bool isCancel, bool isOk) {
    // The answer is dropped: callers learn that the dialog was closed, not which button was
    // pressed.
    co_await WaitForPopPushSystemAsync(SystemPopup::Alert,
                                       DialogParameters("Title", explain, isCancel, isOk));
}

// ---- close

Task<> NavigationHelper::Pop(bool restoreLast, TransitionType type) {
    return Navigation().PopAsync(restoreLast, type);
}
void NavigationHelper::Close(Popup popup) {
    // The lookup gives null if the popup is not open, and then nothing is closed.
    if (auto* view = GetViewController<PopupController>(popup)) Navigation().PopViewAsync(view).Forget();
}
Task<> NavigationHelper::PopTo(Page toPage, bool restoreLast, TransitionType type) {
    return Navigation().PopToAsync(ToText(toPage), restoreLast, type);
}
Task<> NavigationHelper::PopTo(Popup toPopup, bool restoreLast, TransitionType type) {
    return Navigation().PopToAsync(ToText(toPopup), restoreLast, type);
}
Task<Ref<PageController>> NavigationHelper::GoBackHomeAsync(TransitionType type) {
    return Navigation().GoBackRoot<PageController>(type);
}
void NavigationHelper::GoBackHome(TransitionType type) { GoBackHomeAsync(type).Forget(); }

// If `between` throws, the transition is still ended before the error goes on to the caller;
// otherwise the screen would stay hidden. The exception is stored because co_await is not allowed
// inside a catch block. After a failure `complete` is not called.
Task<> NavigationHelper::TransitionActionAsync(TransitionType type, Action between, Action complete) {
    co_await Navigation().BeginTransitionAsync(type);
    std::exception_ptr failure;
    try {
        if (between) between();
    } catch (...) {
        failure = std::current_exception();
    }
    co_await Navigation().EndTransitionAsync(type);
    if (failure) std::rethrow_exception(failure);
    if (complete) complete();
}

void NavigationHelper::LockBackKeyProcess(bool active) { Navigation().LockBackKey(active); }
void NavigationHelper::BackKey() { Navigation().ProcessBackKey(); }
void NavigationHelper::SetLockTouch(bool active) { Navigation().LockTouch(active); }
void NavigationHelper::BeginNetworkProgress(bool isLazy) { Navigation().NetworkProgress().Play(isLazy); }
void NavigationHelper::EndNetworkProgress() { Navigation().NetworkProgress().Stop(); }

// ---- query

bool NavigationHelper::IsBusy() { return Navigation().IsBusy(); }
bool NavigationHelper::IsTopMostView(Page page) { return Navigation().IsTopMostView(ToText(page)); }
bool NavigationHelper::IsTopMostView(Popup popup) { return Navigation().IsTopMostView(ToText(popup)); }
Camera* NavigationHelper::GetContentCamera() { return Navigation().ViewCamera(); }
SceneObject& NavigationHelper::GetContentRectTranform() {
    return Navigation().GetLayerTransform(ContentLayer::Page);
}

// True only for the exact name of a Page enumerator: "LobbyPage" passes, while "Lobby", a scene,
// does not. The parsed value itself is not needed.
bool NavigationHelper::IsPage(const std::string& viewName) {
    Page page;
    return boost::describe::enum_from_string(viewName.c_str(), page);
}

bool NavigationHelper::IsPopup(const std::string& viewName) {
    Popup popup;
    return boost::describe::enum_from_string(viewName.c_str(), popup);
}

// Spawns the banner directly under the navigation's owner instead of pushing it as a page,
// although Page has an entry of that name.
void NavigationHelper::LoadVelmorBanner() { App().Spawn("View/BannerSpace", &Navigation().Owner()); }
}  // namespace Brisel::Helper
