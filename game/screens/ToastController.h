// The toast above all screens; call SharedViews::SetToast. The tweens in its template set duration and
// fading; a new message restarts them.
#pragma once
#include "engine/animation/TweenAnimation.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"

namespace Brisel {
class ToastController : public Engine::Component {
public:
    void Show(const std::string& message);

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::TweenAnimation> ani;
    Engine::Ref<Engine::Text> textInfo;

    BOOST_DESCRIBE_CLASS(ToastController, (Engine::Component), (), (), (canvasGroup, ani, textInfo))
};
}  // namespace Brisel
