/*
 * Turns each state change into one colour and fades all collected graphics to it. The list is
 * built on first use and kept, so graphics added later are not included.
 */
#include "extras/game/behaviours/KX_MultiImageButton.h"
#include "engine/base/Errors.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
using Engine::ControlState;
ENGINE_COMPONENT(KX_MultiImageButton)

const std::vector<Engine::Ref<Engine::Graphic>>& KX_MultiImageButton::Graphics() {
    if (m_graphics.empty())
        for (Engine::Graphic* graphic : targetGraphic->Owner().GetAllBelow<Engine::Graphic>())
            m_graphics.emplace_back(graphic);
    return m_graphics;
}

void KX_MultiImageButton::OnStateChange(ControlState state, bool instant) {
    // An inactive button keeps its tint, and its transition is not checked.
    if (!Owner().IsActive()) return;
    if (transition != Engine::ControlTransition::ColorTint)
        throw Engine::InvalidOperationError("KX_MultiImageButton supports only the transition ColorTint");
    // Selected looks like Normal, so a button that stays selected does not stand out.
    ColorTween(colors.Of(state == ControlState::Selected ? ControlState::Normal : state), instant);
}

void KX_MultiImageButton::ColorTween(Engine::Color color, bool instant) {
    // Must come before Graphics(), which reads the target graphic when it fills the list.
    if (!targetGraphic) return;
    for (const auto& graphic : Graphics())
        if (graphic) graphic->FadeTint(color, instant ? 0 : static_cast<double>(colors.fadeDuration));
}
}  // namespace Brisel::Behaviours
