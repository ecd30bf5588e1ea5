// Like a desktop, it provides neither a network address nor an advertising id, so the game uses the device
// id.
#pragma once
#include "engine/device/providers/IdentityProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedIdentity : public IdentityProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    std::string networkAddress;
    bool hasAdvertisingId = false;
    std::string advertisingId;

    std::string NetworkAddress() const override { return networkAddress; }
    bool RequestAdvertisingId(std::function<void(const std::string&)> done) override {
        if (!hasAdvertisingId) return false;
        CallBackLater("RequestAdvertisingId", {0, 0},
                      [this, done = std::move(done)] { done(advertisingId); });
        return true;
    }
};
}  // namespace Engine
