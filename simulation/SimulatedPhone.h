// A scripted device with all simulated services, for tests, tools and headless runs.
#pragma once
#include "engine/device/ScriptedDevice.h"
#include "simulation/SimulatedProviders.h"

namespace Engine {
class SimulatedPhone : public ScriptedDevice {
public:
    using ScriptedDevice::ScriptedDevice;
    SimulatedProviders& Services() { return _services; }  // to configure ads, the store and the others

private:
    SimulatedProviders _services{
        *this, [this](RecordedCall::Kind kind, const std::string& text) { Note(kind, text); }};
};
}  // namespace Engine
