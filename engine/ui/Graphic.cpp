#include "engine/ui/Graphic.h"
#include "engine/core/Application.h"

namespace Engine {
void Graphic::FadeTint(Color tint, double seconds) {
    _tintFrom = seconds > 0 ? Tint() : tint;
    _tintTo = tint;
    _tintBegan = App().time.real;
    _tintSeconds = seconds;
}

Color Graphic::Tint() const {
    if (_tintSeconds <= 0) return _tintTo;
    const double part = (App().time.real - _tintBegan) / _tintSeconds;
    return part >= 1 ? _tintTo : Lerp(_tintFrom, _tintTo, static_cast<float>(part));
}

bool Graphic::IsHit(Vector2 localPoint) const {
    Rect area = GetTransform().LocalRect();
    area.min -= Vector2{touchMargin, touchMargin};
    area.max += Vector2{touchMargin, touchMargin};
    return area.Contains(localPoint);
}

Vector2 Graphic::PreferredSize(float) const { return GetTransform().Size(); }
}  // namespace Engine
