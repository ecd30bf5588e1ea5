// A button that tints all graphics around its target graphic, not only that one.
// Brisel uses VNButton instead.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelmorGames::Widgets {
class ButtonMultiGraphicTarget : public Engine::Button {
public:
    // All active graphics on and below the parent of the target graphic; collected on first use.
    const std::vector<Engine::Ref<Engine::Graphic>>& Graphics();
    void ColorTween(Engine::Color targetColor, bool instant);

    void OnStateChange(Engine::ControlState state, bool instant) override;

private:
    std::vector<Engine::Ref<Engine::Graphic>> m_graphics;

    BOOST_DESCRIBE_CLASS(ButtonMultiGraphicTarget, (Engine::Button), (), (), ())
};
}  // namespace VelmorGames::Widgets
