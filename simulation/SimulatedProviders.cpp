#include "simulation/SimulatedProviders.h"

namespace Engine {
// Both are defined here so that the services are compiled only once, not in each file that creates a device.
SimulatedProviders::SimulatedProviders(Device& device,
                                       std::function<void(RecordedCall::Kind, const std::string&)> note)
    : _simulation{device, std::move(note)} {
    device.SetProviders(all);
}
SimulatedProviders::~SimulatedProviders() = default;
}  // namespace Engine
