/*
 * Keeps a value within a range, shows it as bar and handle, and turns touches back into a value. A
 * press or drag goes through Follow to SetValue, which emits onValueChanged; OnArrange reads
 * Progress() to place both parts.
 */
#include "engine/ui/controls/Slider.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Engine {
ENGINE_COMPONENT(Slider)

void Slider::SetValue(float wanted) {
    if (std::isnan(wanted)) return;
    if (isWhole) wanted = std::nearbyint(wanted);
    // If max is below min, the range shrinks to min alone, because std::clamp needs ordered
    // bounds: min 5 and max 2 always give 5.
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
    // The anchored position is that of the pivot: left 10, width 40 and pivot 0.5 give 30.
    // Differences below 0.01 count as arranged, so that rounding does not report a change each
    // time.
    const auto arrange = [](Transform& bar, float left, float width) {
        if (bar.AnchorMin().x == 0 && bar.AnchorMax().x == 0 && std::abs(bar.SizeDelta().x - width) < 0.01f &&
            std::abs(bar.AnchoredPosition().x - left - bar.Pivot().x * width) < 0.01f)
            return false;
        bar.SetAnchors({0, bar.AnchorMin().y}, {0, bar.AnchorMax().y});
        bar.SetSizeDelta({width, bar.SizeDelta().y});
        bar.SetAnchoredPosition({left + bar.Pivot().x * width, bar.AnchoredPosition().y});
        return true;
    };
    bool changed = false;
    if (fill && fill->Parent()) {
        const float room = fill->Parent()->transform.Size().x, high = fill->transform.Size().y;
        changed |= arrange(fill->transform, 0,
                           Progress() > 0 ? std::max(std::min(high, room), room * Progress()) : 0);
    }
    if (handle && handle->Parent()) {
        const float room = handle->Parent()->transform.Size().x, wide = handle->transform.Size().x;
        // The handle's centre marks the value: in a track of 200, a handle 30 wide at half
        // progress starts at 85.
        changed |= arrange(handle->transform, room * Progress() - wide / 2, wide);
    }
    return changed;
}

void Slider::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    // Pointers then starts the drag with the first movement instead of waiting for the threshold.
    event.dragsAtOnce = true;
    Follow(event);
}

void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    const SceneObject* track = handle ? handle->Parent() : fill ? fill->Parent() : nullptr;
    if (!track || !IsInteractable()) return;
    const Rect room = track->transform.LocalRect();
    if (room.Size().x <= 0) return;
    if (const auto point = ScreenToLocal(*track, event.position))
        SetValue(Lerp(min, max, Clamp01((point->x - room.min.x) / room.Size().x)));
}
}  // namespace Engine
