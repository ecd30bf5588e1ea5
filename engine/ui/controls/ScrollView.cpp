#include "engine/ui/controls/ScrollView.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Wheel.h"

namespace Engine {
ENGINE_COMPONENT(ScrollView)
namespace {
constexpr float SPEED_KEPT = 0.135f;  // part of the speed that is left after a second
constexpr float SLOWEST = 60;         // units per second; below this, scrolling stops
constexpr float SPRING = 12;          // per second; speed of the return from beyond an end
constexpr float STRETCH = 0.5f;       // beyond an end, the content follows the finger only by this part
}  // namespace

void ScrollView::OnEnable() {
    App().Get<Wheel>();  // starts mouse wheel handling
    _isHeld = false;
    _speed = 0;
}

float ScrollView::ContentLength() const { return content ? Along(content->transform.Size()) : 0; }
float ScrollView::LongestOffset() const { return std::max(0.0f, ContentLength() - ViewLength()); }

void ScrollView::ScrollTo(float offset) {
    _speed = 0;
    Move(std::clamp(offset, 0.0f, LongestOffset()));
}

void ScrollView::Move(float offset) {
    _offset = offset;
    if (content) {
        Vector2 at = content->transform.AnchoredPosition();
        (axis == ScrollAxis::Vertical ? at.y : at.x) = axis == ScrollAxis::Vertical ? offset : -offset;
        content->transform.SetAnchoredPosition(at);
    }
    OnScrolled();
}

// The finger's position along the axis. It increases in the direction that increases the offset.
float ScrollView::FingerPlace(Vector2 screenPoint) const {
    const Vector2 local = ScreenToLocal(Owner(), screenPoint).value_or(Vector2());
    return axis == ScrollAxis::Vertical ? local.y : -local.x;
}

// A touch on moving content stops it, and does not press the buttons on it.
void ScrollView::OnPotentialDrag(PointerEvent& event) {
    event.dragsAtOnce = _speed != 0 || _offset != std::clamp(_offset, 0.0f, LongestOffset());
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    _isHeld = true;
    _speed = 0;
    _grabbedAt = FingerPlace(event.position);
    _grabbedOffset = _offset;
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (!_isHeld) return;
    float offset = _grabbedOffset + FingerPlace(event.position) - _grabbedAt;
    const float inside = std::clamp(offset, 0.0f, LongestOffset());
    offset = inside + (offset - inside) * STRETCH;
    const auto length = static_cast<float>(std::max(App().time.realFrameLength, 1e-3));
    _speed = Lerp(_speed, (offset - _offset) / length, 0.5f);
    Move(offset);
}

void ScrollView::OnEndDrag(PointerEvent&) { _isHeld = false; }

void ScrollView::OnFrame() {
    const float inside = std::clamp(_offset, 0.0f, LongestOffset());
    const auto length = static_cast<float>(App().time.realFrameLength);
    if (_isHeld) {
        _speed *= std::pow(SPEED_KEPT, length * 10);  // no inertia if the finger rests before it is released
        return;
    }
    if (_offset != inside) {
        _speed = 0;
        const float next = Lerp(_offset, inside, 1 - std::exp(-SPRING * length));
        Move(std::abs(next - inside) < 0.5f ? inside : next);
    } else if (_speed != 0) {
        Move(_offset + _speed * length);
        _speed *= std::pow(SPEED_KEPT, length);
        if (std::abs(_speed) < SLOWEST) _speed = 0;
    }
}
}  // namespace Engine
