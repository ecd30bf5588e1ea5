#include "engine/animation/FigureShadow.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(FigureShadow)

void FigureShadow::OnCreate() { _figure = Owner().Get<Figure>(); }

void FigureShadow::Draw(Painter& painter) {
    if (!_figure || !_figure->IsOn()) return;
    const Rect area = _figure->ShadowArea();
    constexpr int CORNERS = 16;
    constexpr float DARKNESS = 0.4f;
    const float alpha = DARKNESS * _figure->color.a * (1 - Clamp01(_figure->CurrentEffects().fadeAmount));
    Painter::Corner corners[CORNERS];
    for (int i = 0; i < CORNERS; ++i) {
        const float angle = 2 * PI * static_cast<float>(i) / CORNERS;
        const Vector2 round{std::cos(angle), std::sin(angle)};
        corners[i] = {area.Center() + round * (area.Size() / 2), Color{0.114f, 0.071f, 0.2f, alpha}};  // ink
    }
    painter.DrawPolygon(corners, _figure->GetTransform().World());
}
}  // namespace Engine
