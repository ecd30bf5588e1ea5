// An account that exists on this device alone. Its id is drawn once and cannot be guessed.
#pragma once
#include "engine/device/providers/SignInProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
class SimulatedSignIn : public SignInProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    SignInAnswer::Outcome outcome = SignInAnswer::SIGNED_IN;

    void SignIn(Callback done) override;
    void SignInSilently(Callback done) override { SignIn(std::move(done)); }
    void SignOut() override { Note(Deed::SIGN_OUT, "account"); }
    void Disconnect() override { Note(Deed::SIGN_OUT, "account"); }

private:
    std::string UserId();
};
}  // namespace Engine
