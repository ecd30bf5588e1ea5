// The mouse's wheel moves what lies below the pointer, if it can be scrolled. The device tells of each notch as a key,
// WheelUp or WheelDown, and says where the pointer is.
#pragma once
#include "engine/core/Application.h"

namespace Engine {
class Wheel : public Module {
public:
    Wheel() : Module(INPUT) {}
    void OnDeviceEvent(const DeviceEvent& event) override;
};
}  // namespace Engine
