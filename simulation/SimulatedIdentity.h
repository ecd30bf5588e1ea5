// Like a desktop, it provides neither a network address nor an advertising id, so the game uses the device
// id.
#pragma once
#include "engine/device/providers/IdentityProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedIdentity : public IdentityProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    bool hasAdvertisingId = false;  // true: the device has one, but the player has forbidden its use

    std::string NetworkAddress() const override { return ""; }
    bool RequestAdvertisingId(std::function<void(const std::string&)> done) override {
        if (!hasAdvertisingId) return false;
        CallBackLater("RequestAdvertisingId", {0, 0}, [done = std::move(done)] { done(""); });
        return true;
    }
};
}  // namespace Engine
