// The toast that the whole game shares, on its own over all screens. How long it stays and how it fades is
// written in the tweens of its template; a new message starts them again.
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
