// Button that tints all graphics on and below its target graphic with the colour of its state.
#pragma once
#include "engine/ui/controls/Button.h"

namespace Brisel::Behaviours {
class KX_MultiImageButton : public Engine::Button {
public:
    const std::vector<Engine::Ref<Engine::Graphic>>& Graphics();  // collected on first use
    void ColorTween(Engine::Color color, bool instant);

    void OnStateChange(Engine::ControlState state, bool instant) override;

private:
    std::vector<Engine::Ref<Engine::Graphic>> m_graphics;

    BOOST_DESCRIBE_CLASS(KX_MultiImageButton, (Engine::Button), (), (), ())
};
}  // namespace Brisel::Behaviours
