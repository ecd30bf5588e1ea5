/*
 * Provides the tint fade, touch test and default size that graphics share; a fade stores only its
 * endpoints and start, and Tint() computes the current value on request.
 */
#include "engine/ui/Graphic.h"
#include "engine/core/Application.h"

namespace Engine {
void Graphic::FadeTint(Color tint, double seconds) {
    // Must come first: Tint() reads the fields overwritten below. An interrupted fade thus
    // continues from its current tint.
    _tintFrom = Tint();
    _tintTo = tint;
    _tintBegan = App().time.real;
    _tintSeconds = seconds;
}

Color Graphic::Tint() const {
    if (_tintSeconds <= 0) return _tintTo;
    const double progress = (App().time.real - _tintBegan) / _tintSeconds;
    return progress >= 1 ? _tintTo : Lerp(_tintFrom, _tintTo, static_cast<float>(progress));
}

bool Graphic::IsHit(Vector2 localPoint) const {
    const Vector2 margin{touchMargin, touchMargin};
    const Rect own = GetTransform().LocalRect();
    return Rect{own.min - margin, own.max + margin}.Contains(localPoint);
}

Vector2 Graphic::PreferredSize(float) const { return GetTransform().Size(); }
}  // namespace Engine
