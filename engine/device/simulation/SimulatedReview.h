// A review dialog that the player closes at once.
#pragma once
#include "engine/device/providers/ReviewProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
class SimulatedReview : public ReviewProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    std::string requestError, launchError;  // empty: all goes well

    void Request(Callback done) override {
        Answer([this, done = std::move(done)] { done(requestError); });
    }
    void Launch(Callback done) override {
        Note(Deed::REVIEW, "");
        Answer([this, done = std::move(done)] { done(launchError); });
    }
};
}  // namespace Engine
