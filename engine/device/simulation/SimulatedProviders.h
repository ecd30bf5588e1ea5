// All simulated services of one device.
#pragma once
#include "engine/device/Providers.h"
#include "engine/device/simulation/SimulatedAds.h"
#include "engine/device/simulation/SimulatedAnalytics.h"
#include "engine/device/simulation/SimulatedGameServices.h"
#include "engine/device/simulation/SimulatedNotifications.h"
#include "engine/device/simulation/SimulatedReview.h"
#include "engine/device/simulation/SimulatedSignIn.h"
#include "engine/device/simulation/SimulatedStore.h"

namespace Engine {
// Owns the services and the state they share. It must outlive the answers still in the queue,
// since many of them hold a pointer to their service.
class SimulatedProviders {
public:
    explicit SimulatedProviders(Simulation simulation) : _simulation(std::move(simulation)) {}
    // The services in a copy would still refer to the _simulation of the original.
    SimulatedProviders(const SimulatedProviders&) = delete;
    void SetSignature(std::function<std::string(const std::string&)> sign) {
        // Every service refers to the same _simulation, so the new function signs from the next
        // receipt or id token on.
        _simulation.sign = std::move(sign);
    }

private:
    // Must stay above the services, since members are built in this order and SimulatedStore
    // already reads the folder in its constructor.
    Simulation _simulation;

public:
    SimulatedAds ads{_simulation};
    SimulatedStore store{_simulation};
    SimulatedReview review{_simulation};
    SimulatedSignIn signIn{_simulation};
    SimulatedGameServices gameServices{_simulation};
    SimulatedAnalytics analytics{_simulation};
    SimulatedNotifications notifications{_simulation};
    Providers all{ads, store, review, signIn, gameServices, analytics, notifications};
};
}  // namespace Engine
