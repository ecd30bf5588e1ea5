#include "packages/navigation/effects/TransitionController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(TransitionController)

namespace {
constexpr float FADE_SECONDS = 0.1f;
}

void TransitionController::OnCreate() {
    SelfCanvasGroup = &Owner().GetOrAdd<CanvasGroup>();
    SelfCanvasGroup->opacity = 0;
    SelfCanvasGroup->takesTouches = false;
}

Task<> TransitionController::ShowAsync() {
    SelfCanvasGroup->takesTouches = true;
    co_await FadeTo(1);
}

Task<> TransitionController::HideAsync() {
    co_await FadeTo(0);
    SelfCanvasGroup->takesTouches = SelfCanvasGroup->opacity > 0;  // a new ShowAsync may have begun
}

// Uses real time, because the game may be paused. A newer fade replaces this one, and
// both calls complete with it.
Task<> TransitionController::FadeTo(float opacity) {
    if (!IsFadeAnimation) {
        SelfCanvasGroup->opacity = opacity;
        co_return;
    }
    _fade = Tween(SelfCanvasGroup).Opacity(opacity, FADE_SECONDS).RealTime();
    co_await WaitWhile([this] { return _fade.IsRunning(); });
}
}  // namespace VelmorGames::Navigation
