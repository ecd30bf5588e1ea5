/*
 * Checks the button each frame and applies its normal or disabled colour to the graphics on and
 * below its target graphic.
 */
#include "extras/game/behaviours/Interactive_Children.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(Interactive_Children)

void Interactive_Children::OnCreate() { _btn = &Owner().Need<Engine::Button>(); }

void Interactive_Children::OnFrame() {
    if (!isNotUse) UpdateStatus(_btn->IsInteractable());
}

void Interactive_Children::UpdateStatus(bool interactable) {
    // Collected once, so graphics added later are not tinted.
    if (m_graphics.empty() && _btn->targetGraphic)
        for (Engine::Graphic* graphic : _btn->targetGraphic->Owner().GetAllBelow<Engine::Graphic>())
            m_graphics.emplace_back(graphic);
    const Engine::Color color = interactable ? _btn->colors.normal : _btn->colors.disabled;
    // Each graphic keeps its own alpha; only the colour channels come from the button.
    for (const auto& graphic : m_graphics)
        if (graphic) graphic->FadeTint(color.WithAlpha(graphic->Tint().a), 0);
}
}  // namespace Brisel::Behaviours
