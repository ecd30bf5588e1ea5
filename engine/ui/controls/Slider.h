// A value in a range, shown by a bar that grows from the left and a handle on its end. Players move it with a
// finger; one that is not interactable is a gauge.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Slider : public Control {
public:
    Ref<SceneObject> fill, handle;       // each lies in a rectangle that is as long as the way it can go
    ControlEvent<float> onValueChanged;  // for every real change, also from code

    float Value() const { return value; }
    float Min() const { return min; }
    float Max() const { return max; }
    void SetValue(float wanted);  // cut to the range
    void SetRange(float low, float high);
    float Part() const { return max > min ? Clamp01((value - min) / (max - min)) : 0; }  // 0 to 1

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
