// Shows a value in a range, with a bar from the left and a handle at its end. The player can drag it. If it
// is not interactable, it serves as a progress bar.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Slider : public Control {
public:
    Ref<SceneObject> fill, handle;       // the parent of each is as long as its track
    ControlEvent<float> onValueChanged;  // emitted for every change, also by code

    float Value() const { return value; }
    float Min() const { return min; }
    float Max() const { return max; }
    void SetValue(float wanted);  // clamps to the range
    void SetRange(float low, float high);
    float Progress() const { return max > min ? Clamp01((value - min) / (max - min)) : 0; }  // 0 to 1

    bool OnArrange() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

private:
    void Follow(const PointerEvent& event);

    float min = 0, max = 1, value = 0;
    bool isWhole = false;  // whole numbers only

    BOOST_DESCRIBE_CLASS(Slider, (Control), (fill, handle, onValueChanged), (), (min, max, value, isWhole))
};
}  // namespace Engine
