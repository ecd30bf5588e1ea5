/*
 * Draws an oval under the figure on the same object, asking that figure for area, opacity and
 * transform at every draw.
 */
#include "engine/animation/FigureShadow.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(FigureShadow)

void FigureShadow::OnCreate() { _figure = Owner().Get<Figure>(); }

void FigureShadow::Draw(Painter& painter) {
    if (!_figure || !_figure->IsOn()) return;
    constexpr float DARKNESS = 0.4f;
    // Half opacity and half dissolved give 0.4 * 0.5 * 0.5 = 0.1.
    const float alpha = DARKNESS * _figure->color.a * (1 - Clamp01(_figure->CurrentEffects().dissolveAmount));
    painter.DrawOval(_figure->ShadowArea(), INK.WithAlpha(alpha), _figure->GetTransform().World());
}
}  // namespace Engine
