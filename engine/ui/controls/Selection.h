// The selected control, which receives keyboard input.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/controls/Control.h"

namespace Engine {
class Selection : public Module {
public:
    Selection() : Module(INPUT) {}
    void Set(Control* control);
    Control* Get() const { return _control.Get(); }

    void OnDeviceEvent(const DeviceEvent& event) override;

private:
    Ref<Control> _control;
};
}  // namespace Engine
