/*
 * Plays the show and hide animations of a view as tweens that start together and are awaited
 * together. Both directions take the same path: the tweens of the previous animation are killed, a
 * fade and the tween of the style are collected in _running, and AllOf waits for a copy of that
 * list. Touches are switched on after the wait of a show and off before a hide begins.
 */
#include "packages/navigation/views/ViewControllerEffector.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(ViewControllerEffector)

namespace {
constexpr int POP_VIBRATIONS = 1;
constexpr float ROLLED_UP = 0.3f;  // vertical scale at which Roll starts to open and ends closing
}  // namespace

void ViewControllerEffector::OnCreate() {
    if (!canvasGroup) canvasGroup = Owner().Get<CanvasGroup>();
    if (!canvasGroup) return;
    canvasGroup->opacity = 0;
    canvasGroup->takesTouches = false;
    // Read once, before a slide can move the view, so that a view that has slid out returns to the
    // same place.
    if (GetTransform().IsRect()) _startLocalPosition = GetTransform().AnchoredPosition();
}

Task<> ViewControllerEffector::ShowAsync(CancellationToken ct) {
    if (canvasGroup) {
        // Must come before the opacity is set, or the old fade could overwrite it.
        EndTweens();
        canvasGroup->opacity = isEnableFade ? 0 : 1;
        if (isEnableFade) FadeTo(1);
        StartStyle(true);
        co_await AllOf(_running, ct);
        canvasGroup->takesTouches = raycastTarget;
    } else {
        co_await NextFrame(ct);
    }
    Showed.Emit();
}

Task<> ViewControllerEffector::HideAsync(CancellationToken ct) {
    if (canvasGroup) {
        canvasGroup->takesTouches = false;
        EndTweens();
        if (isEnableFade) FadeTo(0);
        StartStyle(false);
        co_await AllOf(_running, ct);
        // Without a fade the view is still opaque here, and Roll leaves it at 0.3 of its height.
        canvasGroup->opacity = 0;
    } else {
        co_await NextFrame(ct);
    }
    Hid.Emit();
}

void ViewControllerEffector::ForceShow() {
    if (canvasGroup) canvasGroup->opacity = 1;
}

void ViewControllerEffector::ForceHide() {
    if (canvasGroup) canvasGroup->opacity = 0;
}

void ViewControllerEffector::StartStyle(bool isShowing) {
    Transform& transform = GetTransform();
    const Vector2 away = localMoveValue.XY();
    switch (style) {
        case Style::None:
            return;
        case Style::Pop:
            // A killed tween may have left another scale behind.
            transform.SetLocalScale(Vector3(1, 1, 1));
            return Run(Tween(Owner()).PunchScale({popScale, popScale}, duration, POP_VIBRATIONS));
        case Style::Roll:
            transform.SetLocalScale(Vector3(1, isShowing ? ROLLED_UP : 1, 1));
            return Run(Tween(Owner()).ScaleY(isShowing ? 1 : ROLLED_UP, duration));
        case Style::LocalMoveFrom:
            transform.SetAnchoredPosition(isShowing ? away : _startLocalPosition);
            return Run(
                Tween(Owner()).LocalPosition(isShowing ? _startLocalPosition : away, duration).Ease(ease));
    }
}

void ViewControllerEffector::FadeTo(float opacity) { Run(Tween(canvasGroup).Opacity(opacity, duration)); }

void ViewControllerEffector::Run(Tweening tween) { _running.push_back(tween.RealTime()); }

void ViewControllerEffector::EndTweens() {
    // _running is already empty when the first tween is killed.
    for (Tweening& tween : std::exchange(_running, {})) tween.Kill();
}

// Also stops the tweens if the wait is cancelled.
Task<> ViewControllerEffector::AllOf(Tweens tweens, CancellationToken ct) {
    struct Stop {
        Tweens& all;
        ~Stop() {
            for (Tweening& tween : all) tween.Kill();
        }
    } stop{tweens};
    // The tweens already run side by side, so waiting for them in turn takes as long as the
    // longest: two of 0.2 seconds take 0.2, not 0.4.
    for (const Tweening& tween : tweens) co_await tween.WithCancellation(ct);
}
}  // namespace VelmorGames::Navigation
