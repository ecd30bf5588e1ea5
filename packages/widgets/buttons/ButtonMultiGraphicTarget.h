// A button that shows its state on everything around its target graphic, not on that one alone.
// For games to come: the buttons of Brisel are VNButtons.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelmorGames::Widgets {
class ButtonMultiGraphicTarget : public Engine::Button {
public:
    // Every active graphic on and under the parent of the target graphic, found on first use.
    const std::vector<Engine::Ref<Engine::Graphic>>& Graphics();
    void ColorTween(Engine::Color targetColor, bool instant);

    void OnStateChange(Engine::ControlState state, bool instant) override;

private:
    std::vector<Engine::Ref<Engine::Graphic>> m_graphics;

    BOOST_DESCRIBE_CLASS(ButtonMultiGraphicTarget, (Engine::Button), (), (), ())
};
}  // namespace VelmorGames::Widgets
