// A store that never shows its review dialog.
#pragma once
#include "engine/device/providers/ReviewProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
// Answers review requests with nothing but an error text, where an empty one means success.
// Request depends on the network, whereas Launch notes the call and succeeds even offline.
class SimulatedReview : public ReviewProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;

    void Request(Callback done) override {
        const auto request = [this, done = std::move(done)] {
            // Tested after the delay, so the connection at that moment decides.
            const std::string error = _simulation.IsOnline() ? "" : "NetworkError";
            CallBack("Request", [done, error] { done(error); });
        };
        Later(request, DelayRange{0.2, 0.6});
    }
    void Launch(Callback done) override {
        Note(RecordedCall::REVIEW, "");
        CallBackLater("Launch", {0.1, 0.3}, [done = std::move(done)] { done(""); });
    }
};
}  // namespace Engine
