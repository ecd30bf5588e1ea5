// All simulated services of one device. The constructor installs them there.
#pragma once
#include "engine/device/Providers.h"
#include "simulation/SimulatedAds.h"
#include "simulation/SimulatedAnalytics.h"
#include "simulation/SimulatedGameServices.h"
#include "simulation/SimulatedIdentity.h"
#include "simulation/SimulatedNotifications.h"
#include "simulation/SimulatedReview.h"
#include "simulation/SimulatedSignIn.h"
#include "simulation/SimulatedStore.h"

namespace Engine {
// Owns the simulated services of a device together with the Simulation they share. Settings made
// here therefore reach all of them at once, while each public member can also be configured alone.
class SimulatedProviders {
public:
    SimulatedProviders(Device& device, std::function<void(RecordedCall::Kind, const std::string&)> note);
    // A copy's services would still refer to the Simulation of the original.
    SimulatedProviders(const SimulatedProviders&) = delete;
    ~SimulatedProviders();
    // The pointer is not owned, so the user must outlive its use here. Null brings back the
    // automatic yes.
    void SetUser(ServiceUser* user) { _simulation.user = user; }
    void UseRealisticDelays() { _simulation.hasRealisticDelays = true; }

private:
    Simulation _simulation;  // before the services, which use it

public:
    SimulatedAds ads{_simulation};
    SimulatedStore store{_simulation};
    SimulatedReview review{_simulation};
    SimulatedSignIn signIn{_simulation};
    SimulatedGameServices gameServices{_simulation};
    SimulatedAnalytics analytics{_simulation};
    SimulatedNotifications notifications{_simulation};
    SimulatedIdentity identity{_simulation};
    // Declared after the services it is built from, and complete before the constructor's body
    // passes it to the device.
    Providers all{ads, store, review, signIn, gameServices, analytics, notifications, identity};
};
}  // namespace Engine
