/*
 * Passes a colour tint to a cached list of graphics instead of the one target; other transitions
 * stay with Button.
 */
#include "extras/widgets/buttons/ButtonMultiGraphicTarget.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ButtonMultiGraphicTarget)

const std::vector<Engine::Ref<Engine::Graphic>>& ButtonMultiGraphicTarget::Graphics() {
    // Once the list is filled it is kept, so graphics added later are not tinted. Without a target
    // it stays empty and the next call tries again.
    if (m_graphics.empty() && targetGraphic)
        for (Engine::Graphic* graphic : targetGraphic->Owner().Parent()->GetAllBelow<Engine::Graphic>())
            m_graphics.emplace_back(graphic);
    return m_graphics;
}

void ButtonMultiGraphicTarget::OnStateChange(Engine::ControlState state, bool instant) {
    if (!Owner().IsActive()) return;
    if (transition == Engine::ControlTransition::ColorTint)
        ColorTween(colors.Of(state), instant);
    else
        Button::OnStateChange(state, instant);
}

void ButtonMultiGraphicTarget::ColorTween(Engine::Color targetColor, bool instant) {
    if (!targetGraphic) return;
    for (const auto& graphic : Graphics())
        if (graphic) graphic->FadeTint(targetColor, instant ? 0 : colors.fadeDuration);
}
}  // namespace VelmorGames::Widgets
