// A scripted device with all its services: what tests, tools and runs without a screen play on.
#pragma once
#include "engine/device/ScriptedDevice.h"
#include "simulation/SimulatedProviders.h"

namespace Engine {
class SimulatedPhone : public ScriptedDevice {
public:
    using ScriptedDevice::ScriptedDevice;
    SimulatedProviders& Services() { return _services; }  // how ads, store and the others behave

private:
    SimulatedProviders _services{*this,
                                 [this](Deed::Kind kind, const std::string& text) { Note(kind, text); }};
};
}  // namespace Engine
