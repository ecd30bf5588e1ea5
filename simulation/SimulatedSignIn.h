// An account that exists only on this device. Its id is random and created once.
#pragma once
#include "engine/device/providers/SignInProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedSignIn : public SignInProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    SignInResult::Outcome outcome = SignInResult::SIGNED_IN;  // any other fails without a question

    void SignIn(Callback done) override;
    void SignInSilently(Callback done) override;
    void SignOut() override { Note(RecordedCall::SIGN_OUT, "account"); }
    void Disconnect() override { Note(RecordedCall::SIGN_OUT, "account"); }

private:
    void Report(SignInResult::Outcome result, const Callback& done);
    std::string UserId();
};
}  // namespace Engine
