// Scrolls the ScrollView under the mouse pointer with the mouse wheel. The device reports each notch as a key
// event, WheelUp or WheelDown, with the pointer's position.
#pragma once
#include "engine/core/Application.h"

namespace Engine {
class Wheel : public Module {
public:
    Wheel() : Module(INPUT) {}
    void OnDeviceEvent(const DeviceEvent& event) override;
};
}  // namespace Engine
