// A switch that is toggled by every click.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Toggle : public Control {
public:
    Ref<Graphic> mark;  // visible only while on
    ControlEvent<bool> onValueChanged;

    void SetOn(bool value);
    bool IsToggledOn() const { return isOn; }
    void Flip() { SetOn(!isOn); }

    void OnEnable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

private:
    void ShowMark();
    bool isOn = false;

    BOOST_DESCRIBE_CLASS(Toggle, (Control), (mark, onValueChanged), (), (isOn))
};
}  // namespace Engine
