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
    if (IsFadeAnimation) co_await FadeTo(1);
    SelfCanvasGroup->opacity = 1;
}

Task<> TransitionController::HideAsync() {
    if (IsFadeAnimation) co_await FadeTo(0);
    SelfCanvasGroup->opacity = 0;
    SelfCanvasGroup->takesTouches = false;
}

// In real time: the game may be paused.
Tweening TransitionController::FadeTo(float opacity) {
    return Tween(SelfCanvasGroup).Opacity(opacity, FADE_SECONDS).RealTime();
}
}  // namespace VelmorGames::Navigation
