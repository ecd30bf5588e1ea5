// Opens and closes scenes, pages and popups by name. Pass data to a view in a parameter set:
//
//     NavigationHelper::PushPopup(Popup::CommonPopup, NavigationHelper::SpawnParam().Set("info", text));
//     if (co_await NavigationHelper::WaitForPopPushPopup(Popup::MessagePopup, param) == DialogResult::Ok) …
#pragma once
#include "game/screens/ViewNames.h"
#include "packages/navigation/views/PageController.h"
#include "packages/navigation/views/PopupController.h"
#include "packages/navigation/views/SystemDialogController.h"

namespace VelmorGames::Navigation {
class SingleNavigation;
}

namespace Brisel::Helper {
using VelmorGames::Navigation::DialogResult;
using VelmorGames::Navigation::PageController;
using VelmorGames::Navigation::Parameters;
using VelmorGames::Navigation::PopupController;
using VelmorGames::Navigation::SystemDialogController;
using VelmorGames::Navigation::TransitionType;

class NavigationHelper {
public:
    template <class T>
    using Task = Engine::Task<T>;
    template <class T>
    using Ref = Engine::Ref<T>;
    using Action = std::function<void()>;

    static Parameters& SpawnParam();

    static void ChangeScene(Scene scene, Parameters& parameters = SpawnParam(),
                            TransitionType transitionType = TransitionType::None);

    // ---- open; completes when the view is shown
    static Task<Ref<PopupController>> PushPopupAsync(Popup popup, Parameters& parameters = SpawnParam());
    static void PushPopup(Popup popup, Parameters& parameters = SpawnParam());

    // ---- open, and wait until the player has closed it
    static Task<DialogResult> WaitForPopPushPopup(Popup popup, Parameters& parameters = SpawnParam());

    // ---- close
    static void Close(Popup popup);  // does nothing if it is not open; views above it stay open
    // Closes all views above this popup, and shows it again unless restoreLast is false.
    static Task<void> PopTo(Popup toPopup, bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None);

    static void LockBackKeyProcess(bool active);
    static void BeginNetworkProgress(bool isLazy);  // isLazy: dims the screen first, adds a spinner later
    static void EndNetworkProgress();

    // ---- query
    static bool IsBusy();  // views are opening or closing, or the scene is changing
    static bool IsTopMostView(Page page);
    static bool IsTopMostView(Popup popup);
    template <class T, class View>
    static T* GetViewController(View view) {
        return dynamic_cast<T*>(FindView(Engine::ToText(view)));
    }
    static Engine::Camera* GetContentCamera();

    // ---- unused in Brisel
    static void DespawnParam(Parameters* parameters);
    static Task<Ref<SystemDialogController>> PushSystemAsync(SystemPopup popup,
                                                             Parameters& parameters = SpawnParam());
    static Task<DialogResult> WaitForPopPushSystemAsync(SystemPopup popup,
                                                        Parameters& parameters = SpawnParam());
    static Task<Ref<PageController>> PushPageAsync(Page page, Parameters& parameters = SpawnParam(),
                                                   TransitionType transitionType = TransitionType::None);
    static void PushPage(Page page, Parameters& parameters = SpawnParam(),
                         TransitionType transitionType = TransitionType::None);
    static Task<void> WaitForHidePushAskAgainAsync(std::string title, std::string explain, bool isCancel,
                                                   bool isOk, Action okEndCodeAction);
    static Task<void> WaitForPopSystemPopupAsync(std::string explain, bool isCancel, bool isOk);
    static Task<void> Pop(bool restoreLast = true, TransitionType transitionType = TransitionType::None);
    static Task<void> PopTo(Page toPage, bool restoreLast = true,
                            TransitionType transitionType = TransitionType::None);
    static Task<Ref<PageController>> GoBackHomeAsync(TransitionType transitionType = TransitionType::None);
    static void GoBackHome(TransitionType transitionType = TransitionType::None);
    // Runs `between` while the transition hides the screen.
    static Task<void> TransitionActionAsync(TransitionType transitionType, Action between,
                                            Action complete = nullptr);
    static void BackKey();  // simulates the back key
    static void SetLockTouch(bool active);
    static Engine::SceneObject& GetContentRectTranform();
    static bool IsPage(const std::string& viewName);
    static bool IsPopup(const std::string& viewName);
    static void LoadVelmorBanner();

private:
    static VelmorGames::Navigation::SingleNavigation& Navigation();
    static VelmorGames::Navigation::ViewController* FindView(const std::string& name);
};
}  // namespace Brisel::Helper
