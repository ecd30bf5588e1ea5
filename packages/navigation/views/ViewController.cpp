/*
 * Takes a view through its life: prepare, push and show, later hide, pop and pop complete. These
 * steps also go to the managed sub views, which are collected at creation. On opening, the view's
 * own hook is called before those of its sub views; pop and pop complete go the other way round.
 * Pushed and Showed record how far the view has come, and one cancellation source covers its
 * effects until it is popped or destroyed.
 */
#include "packages/navigation/views/ViewController.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"
#include "packages/navigation/FirstFailure.h"
#include "packages/navigation/views/SubViewController.h"
#include "packages/navigation/views/ViewControllerElement.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(ViewController)
ENGINE_COMPONENT(ViewControllerElement)

// ---- sub views

void ViewController::OnCreate() {
    _canvas = &Owner().GetOrAdd<Canvas>();
    FindSubViews(*this, Owner());
}

void ViewController::OnDestroy() {
    Pushed = false;  // first: cancelling a running hide effect would otherwise return the view's result
    if (_cts) _cts->Cancel();
    _cts.reset();
    RaiseOnCompleteOnPop();
}

void ViewController::FindSubViews(ViewController& parent, const SceneObject& target) {
    for (const auto& child : target.Children()) {
        const auto* element = child->Get<ViewControllerElement>();
        if (element && element->ignoreManaged) continue;
        auto* subView = child->Get<SubViewController>();
        // Only children without a sub view are searched deeper. A sub view collects what lies
        // beneath it in its own OnCreate, so adding that here too would run its steps twice.
        if (!subView)
            FindSubViews(parent, *child);
        else if (subView->IsManaged())
            parent.AddSubView(*subView);
    }
}

void ViewController::AddSubView(SubViewController& subView) {
    if (std::find(_subViews.begin(), _subViews.end(), &subView) != _subViews.end())
        return Log::Warning("ViewController", subView.Owner().Name() + " is already attached!");
    _subViews.push_back(&subView);
}

// Goes by index, because AddSubView may reallocate the vector during a call. References that have
// become null are skipped.
template <class F>
void ViewController::EachSubView(F call) {
    for (std::size_t i = 0; i < _subViews.size(); ++i)  // a hook may add more
        if (SubViewController* subView = _subViews[i].Get()) call(*subView);
}

// ---- opening

Task<> ViewController::PrepareAsync(Parameters& parameters) {
    // The tasks hold a reference to the parameters, so the caller must keep these alive until the
    // returned task is done.
    std::vector<Task<>> tasks;
    tasks.push_back(OnPrepareAsync(parameters));
    EachSubView([&](auto& subView) { tasks.push_back(subView.PrepareAsync(parameters)); });
    return WhenAll(std::move(tasks));
}

void ViewController::Push(Parameters& parameters) {
    IsBackground = _isPopping = false;
    Pushed = true;  // first: a view whose push fails must still be popped
    OnPush(parameters);
    EachSubView([&](auto& subView) { subView.Push(parameters); });
}

Task<> ViewController::ShowAsync() {
    if (Showed) co_return;
    std::vector<Task<>> tasks;
    if (effector) tasks.push_back(effector->ShowAsync(Token()));
    tasks.push_back(OnShowAsync());
    EachSubView([&](auto& subView) {
        // Other sub views are pushed but stay unshown until someone shows them.
        if (subView.isShowOnPushed) tasks.push_back(subView.ShowAsync());
    });
    co_await WhenAll(std::move(tasks));
    // Not reached if a task throws. Showed then stays false, and a later HideAsync returns at
    // once.
    Showed = true;
}

void ViewController::ForceShow() {
    if (effector) effector->ForceShow();
    Showed = true;
}

void ViewController::TransitionComplete() {
    OnTransitionComplete();
    OnTransitionCompleteAsync().Forget();
}

// ---- closing

Task<> ViewController::HideAsync() {
    // A view that is not shown raises no hide event here, while ForceHide raises it in any case.
    if (!Showed) co_return;
    std::vector<Task<>> tasks;
    if (effector) tasks.push_back(effector->HideAsync(Token()));
    tasks.push_back(OnHideAsync());
    EachSubView([&](auto& subView) {
        if (subView.isShowOnPushed) tasks.push_back(subView.HideAsync());
    });
    co_await WhenAll(std::move(tasks));
    EndHide();
}

void ViewController::ForceHide() {
    if (effector) effector->ForceHide();
    EndHide();
}

void ViewController::EndHide() {
    // Subscribers still see Showed as true.
    _onHide.Emit();
    Showed = false;
}

void ViewController::Pop() {
    _isPopping = true;
    // Failures are collected, so one failing sub view keeps neither the others nor this view from
    // being popped, and Pushed is cleared before anything is thrown.
    FirstFailure failure;
    EachSubView([&](auto& subView) { failure.Try([&] { subView.Pop(); }); });
    failure.Try([&] { OnPop(); });
    Pushed = _isPopping = false;
    failure.Throw();
}

// Cancel the view's tasks before subscribers are notified.
void ViewController::OnPop() {
    if (effector && effector->Owner().IsActive()) effector->ForceHide();
    if (_cts) _cts->Cancel();
    _onPopped.Emit();
    // Dropped only after the event: a subscriber that calls Cts() gets the cancelled source, not a
    // new one. The next push then starts with a fresh source.
    _cts.reset();
}

void ViewController::PopComplete() {
    FirstFailure failure;
    EachSubView([&](auto& subView) { failure.Try([&] { subView.PopComplete(); }); });
    failure.Try([&] { OnPopComplete(); });
    failure.Throw();
}

// ---- background and foreground

void ViewController::Background(const std::string& viewName) {
    // Set before the hook, which can already read the new state.
    IsBackground = true;
    OnBackground(viewName);
}

Task<> ViewController::ForegroundingAsync(std::string viewName) {
    IsBackground = false;
    return OnForegroundingAsync(std::move(viewName));
}

// ---- hooks

Task<> ViewController::OnPrepareAsync(Parameters&) { co_return; }
void ViewController::OnPush(Parameters&) {}
void ViewController::OnPopComplete() {}
Task<> ViewController::OnShowAsync() { co_return; }
Task<> ViewController::OnHideAsync() { co_return; }
Task<> ViewController::OnForegroundingAsync(std::string) { co_return; }
void ViewController::OnForeground(const std::string&) {}
void ViewController::OnBackground(const std::string&) {}
void ViewController::OnTransitionComplete() {}
Task<> ViewController::OnTransitionCompleteAsync() { co_return; }
void ViewController::OnBackKey() { Navigation->PopAsync().Forget(); }

// ---- lifetimes

CancellationSource& ViewController::Cts() {
    // Created on first use, so a view that needs no token has no source to cancel.
    if (!_cts) _cts.emplace();
    return *_cts;
}

static void TakeUntil(Event<>& end, Subscription subscription, ViewController& target) {
    // The handler has to dispose of its own subscription, which exists only once Subscribe has
    // returned. Both share it through this pointer. After the first event both subscriptions are
    // gone, so a view that is opened again does not run the handler twice.
    const auto endSubscription = std::make_shared<Subscription>();
    *endSubscription = end.Subscribe(target, [endSubscription, subscription] {
        subscription.Dispose();
        endSubscription->Dispose();
    });
}

void TakeUntilPopped(Subscription subscription, ViewController& target) {
    TakeUntil(target.OnPopAsObservable(), subscription, target);
}

// Ends with ForceHide as well, since both ways of hiding go through EndHide.
void TakeUntilHid(Subscription subscription, ViewController& target) {
    TakeUntil(target.OnHideAsObservable(), subscription, target);
}
}  // namespace VelmorGames::Navigation
