// The full-screen fade that covers a change of views. It blocks all touches from the start of
// ShowAsync to the end of HideAsync.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"

namespace VelmorGames::Navigation {
class TransitionController : public Engine::Component {
public:
    bool IsFadeAnimation = true;  // false: appears and disappears at once
    Engine::Ref<Engine::CanvasGroup> SelfCanvasGroup;

    void OnCreate() override;
    virtual Engine::Task<> ShowAsync();
    virtual Engine::Task<> HideAsync();

private:
    Engine::Task<> FadeTo(float opacity);

    Engine::Tweening _fade;  // the latest fade

    BOOST_DESCRIBE_CLASS(TransitionController, (Engine::Component), (IsFadeAnimation), (), ())
};
}  // namespace VelmorGames::Navigation
