// An account that exists on this device alone. Its id is drawn once and cannot be guessed.
#pragma once
#include "engine/device/providers/SignInProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedSignIn : public SignInProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    SignInAnswer::Outcome outcome = SignInAnswer::SIGNED_IN;  // with nobody there

    void SignIn(Callback done) override;
    void SignInSilently(Callback done) override;
    void SignOut() override { Note(Deed::SIGN_OUT, "account"); }
    void Disconnect() override { Note(Deed::SIGN_OUT, "account"); }

private:
    void Tell(SignInAnswer::Outcome result, const Callback& done);
    std::string UserId();
};
}  // namespace Engine
