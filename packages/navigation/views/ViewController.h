// A screen, or a part of one, that a navigator opens and closes. The navigator calls these steps:
// prepare, push, show, background, foreground, hide, pop, pop complete, transition complete. Each step
// calls a hook; those that open or close the view also run on its sub views. Screens override the
// hooks and call the base first.
#pragma once
#include <optional>
#include "engine/core/Reactive.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "packages/navigation/INavigation.h"
#include "packages/navigation/views/ViewControllerEffector.h"

namespace VelmorGames::Navigation {
class SubViewController;

class ViewController : public Engine::Component {
public:
    bool isShowOnPushed = true;                    // as a sub view: shown and hidden together with its parent
    Engine::Ref<ViewControllerEffector> effector;  // show and hide animation; null: none

    bool IsBackground = false;  // another view was pushed over it
    bool Pushed = false;        // from the push hook until the pop hooks have run
    bool Showed = false;
    INavigation* Navigation = nullptr;  // the navigator that opened the view

    // ---- steps, called by the navigator
    Engine::Task<> PrepareAsync(Parameters& parameters);
    void Push(Parameters& parameters);
    Engine::Task<> ShowAsync();
    Engine::Task<> HideAsync();
    void Pop();
    void PopComplete();
    void TransitionComplete();
    void ForceShow();
    void ForceHide();
    void Background(const std::string& viewName);
    Engine::Task<> ForegroundingAsync(std::string viewName);
    void Foregrounded(const std::string& viewName) { OnForeground(viewName); }
    void BackKey() { OnBackKey(); }

    // ---- hooks
    void OnCreate() override;
    void OnDestroy() override;
    virtual Engine::Task<> OnPrepareAsync(Parameters& parameters);  // before it is visible; may load data
    virtual void OnPush(Parameters& parameters);                    // prepared, about to be shown
    virtual void OnPop();                                           // hidden, about to be released
    virtual void OnPopComplete();                                   // the transition that closed it has ended
    virtual Engine::Task<> OnShowAsync();                           // runs with the show effect
    virtual Engine::Task<> OnHideAsync();                           // runs with the hide effect
    // The argument of these three names the view above this one.
    virtual void OnBackground(const std::string& viewName);             // the view above opens
    virtual Engine::Task<> OnForegroundingAsync(std::string viewName);  // the view above closes
    virtual void OnForeground(const std::string& viewName);             // the view above has closed
    virtual void OnTransitionComplete();  // the transition that opened it has ended
    virtual Engine::Task<> OnTransitionCompleteAsync();
    virtual void OnBackKey();  // closes the view unless overridden

    // False once its pop has begun. That ends its hide effect, whose caller must not pop the view again.
    bool CanPop() const { return Pushed && !_isPopping; }

    bool IsActiveBackKey() const { return _activatedBackKey; }
    void SetActiveBackKey(bool active) { _activatedBackKey = active; }
    // Without it, views are drawn in the order of the hierarchy.
    void SetSortingOrder(int order) { _canvas->SetOrder(order); }
    int GetSortingOrder() const { return _canvas->Order(); }

    // For tasks that must end with the view: cancelled when it is popped.
    Engine::CancellationSource& Cts();
    Engine::CancellationToken Token() { return Cts().Token(); }

    Engine::Event<>& OnPopAsObservable() { return _onPopped; }
    Engine::Event<>& OnHideAsObservable() { return _onHide; }
    void RaiseOnCompleteOnPop() { _onPopped = {}; }  // removes all subscribers

    void AddSubView(SubViewController& subView);
    // Adds the sub views in document order, without those inside ignoreManaged parts or other sub views.
    static void FindSubViews(ViewController& parent, const Engine::SceneObject& target);

    // ---- unused in Brisel
    bool IsCancellationRequested() { return Token().IsCancelled(); }
    void RaiseOnCompleteOnHide() { _onHide = {}; }

protected:
    bool _activatedBackKey = true;  // false: the back key has no effect on the view

private:
    void EndHide();
    template <class F>
    void EachSubView(F call);

    std::vector<Engine::Ref<SubViewController>> _subViews;
    Engine::Ref<Engine::Canvas> _canvas;
    std::optional<Engine::CancellationSource> _cts;
    bool _isPopping = false;
    Engine::Event<> _onPopped, _onHide;

    BOOST_DESCRIBE_CLASS(ViewController, (Engine::Component), (isShowOnPushed, effector), (), ())
};

// Ends the subscription at the view's next pop.
void TakeUntilPopped(Engine::Subscription subscription, ViewController& target);
// The same at its next hide; unused in Brisel.
void TakeUntilHid(Engine::Subscription subscription, ViewController& target);
}  // namespace VelmorGames::Navigation
