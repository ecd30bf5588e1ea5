#include "engine/ui/controls/Slider.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Engine {
ENGINE_COMPONENT(Slider)

void Slider::SetValue(float wanted) {
    if (std::isnan(wanted)) return;
    if (isWhole) wanted = std::nearbyint(wanted);
    wanted = std::clamp(wanted, min, std::max(min, max));
    if (wanted == value) return;
    value = wanted;
    onValueChanged.Emit(value);
}

void Slider::SetRange(float low, float high) {
    min = low;
    max = high;
    SetValue(value);
}

// The bar is at least as long as it is high, because its round ends would overlap otherwise.
bool Slider::OnArrange() {
    const auto place = [](Transform& part, float left, float width) {
        if (part.AnchorMin().x == 0 && part.AnchorMax().x == 0 &&
            std::abs(part.SizeDelta().x - width) < 0.01f &&
            std::abs(part.AnchoredPosition().x - left - part.Pivot().x * width) < 0.01f)
            return false;
        part.SetAnchors({0, part.AnchorMin().y}, {0, part.AnchorMax().y});
        part.SetSizeDelta({width, part.SizeDelta().y});
        part.SetAnchoredPosition({left + part.Pivot().x * width, part.AnchoredPosition().y});
        return true;
    };
    bool changed = false;
    if (fill && fill->Parent()) {
        const float room = fill->Parent()->transform.Size().x, high = fill->transform.Size().y;
        changed |=
            place(fill->transform, 0, Progress() > 0 ? std::max(std::min(high, room), room * Progress()) : 0);
    }
    if (handle && handle->Parent()) {
        const float room = handle->Parent()->transform.Size().x, wide = handle->transform.Size().x;
        changed |= place(handle->transform, room * Progress() - wide / 2, wide);
    }
    return changed;
}

void Slider::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    event.dragsAtOnce = true;
    Follow(event);
}

void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    const SceneObject* track = handle ? handle->Parent() : fill ? fill->Parent() : nullptr;
    if (!track || !IsInteractable()) return;
    const Rect room = track->transform.LocalRect();
    if (room.Size().x <= 0) return;
    if (const auto place = ScreenToLocal(*track, event.position))
        SetValue(Lerp(min, max, Clamp01((place->x - room.min.x) / room.Size().x)));
}
}  // namespace Engine
