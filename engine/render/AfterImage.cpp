/*
 * Records the positions of a target renderer and draws the target there again, fainter with age.
 * OnStep appends to the back of _trail and removes from the front, so the oldest moment comes
 * first. Draw borrows the target's own effects and the painter's view and opacity, and restores
 * them at the end.
 */
#include "engine/render/AfterImage.h"
#include "engine/core/Application.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(AfterImage)

Renderer* AfterImage::Target() const {
    if (target) return target.Get();
    // This renderer must be skipped, or Draw would call itself without end.
    for (Renderer* renderer : Owner().GetAllBelow<Renderer>())
        if (renderer != this) return renderer;
    return nullptr;
}

void AfterImage::OnStep() {
    const double now = App().time.Game();
    while (!_trail.empty() && now - _trail.front().time >= lifetime) _trail.pop_front();
    if (!trails || (!_trail.empty() && now - _trail.back().time < interval)) return;
    if (const Renderer* renderer = Target()) _trail.push_back({renderer->GetTransform().Position(), now});
}

// Draws the target's present pose at its former positions, by moving the camera instead of the target.
void AfterImage::Draw(Painter& painter) {
    Renderer* renderer = Target();
    if (!renderer || !renderer->IsOn()) return;
    const View view = painter.GetView();
    const float before = painter.GetOpacity();
    Effects& effects = renderer->ChangeEffects();
    const Effects own = effects;
    effects.fillColor = fillColor;
    effects.fillPhase = fillPhase;
    effects.outlineAlpha = outlineAlpha;
    const Vector3 here = renderer->GetTransform().Position();
    for (const Moment& moment : _trail) {
        const auto age = static_cast<float>(App().time.Game() - moment.time);
        // With the target at x = 5 and a moment at x = 3, the camera moves by +2, so the picture
        // appears at 3.
        painter.SetView(view.Moved(here - moment.at));
        painter.SetOpacity(before * opacity * Clamp01(1 - age / lifetime));
        renderer->Draw(painter);
    }
    effects = own;
    painter.SetView(view);
    painter.SetOpacity(before);
}
}  // namespace Engine
