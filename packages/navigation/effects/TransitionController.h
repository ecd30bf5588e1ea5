// The curtain over the whole screen while a navigator changes views. From the first moment of its show to the
// end of its hide it swallows every touch.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"

namespace VelmorGames::Navigation {
class TransitionController : public Engine::Component {
public:
    bool IsFadeAnimation = true;  // if not, it is there, and gone, at once
    Engine::Ref<Engine::CanvasGroup> SelfCanvasGroup;

    void OnCreate() override;
    virtual Engine::Task<> ShowAsync();
    virtual Engine::Task<> HideAsync();

private:
    Engine::Task<> FadeTo(float opacity);

    Engine::Tweening _fade;  // the latest one

    BOOST_DESCRIBE_CLASS(TransitionController, (Engine::Component), (IsFadeAnimation), (), ())
};
}  // namespace VelmorGames::Navigation
