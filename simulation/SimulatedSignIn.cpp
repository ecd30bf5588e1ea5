/*
 * Signs the player in to a local account, either after a question or silently. Both ways wait
 * first, then choose an outcome and pass it to Report, which fills in the reply. The user id comes
 * from a file in the device's data folder, so it stays the same in later runs.
 */
#include "simulation/SimulatedSignIn.h"

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"

namespace Engine {
void SimulatedSignIn::SignIn(Callback done) {
    Note(RecordedCall::SIGN_IN, "account");
    const auto ask = [this, done = std::move(done)] {
        // A configured outcome wins over the network: CANCELLED is reported as such even offline,
        // and nobody is asked.
        if (outcome != SignInResult::SIGNED_IN) return Report(outcome, done);
        if (!_simulation.IsOnline()) return Report(SignInResult::FAILED, done);
        Ask([](ServiceUser& user, auto callback) { user.AskToSignIn(callback); },
            [this, done](bool isYes) {
                Report(isYes ? SignInResult::SIGNED_IN : SignInResult::CANCELLED, done);
            });
    };
    Later(ask, DelayRange{0.3, 0.9});
}

void SimulatedSignIn::SignInSilently(Callback done) {
    Note(RecordedCall::SIGN_IN, "account");
    const auto signIn = [this, done = std::move(done)] {
        Report(_simulation.IsOnline() ? outcome : SignInResult::FAILED, done);
    };
    Later(signIn, DelayRange{0.2, 0.6});
}

void SimulatedSignIn::Report(SignInResult::Outcome result, const Callback& done) {
    SignInResult reply{.outcome = result};
    if (result == SignInResult::SIGNED_IN) {
        reply.userId = UserId();
        reply.name = "Player";
    } else if (result == SignInResult::FAILED) {
        reply.status = "NetworkError";
    }
    // Silent sign-ins also use the name "SignIn", so a callback fault set for it affects both.
    CallBack("SignIn", [done, reply] { done(reply); });
}

std::string SimulatedSignIn::UserId() {
    const auto file = std::filesystem::path(_simulation.device.DataFolder()) / "simulated-account";
    // Content of any length other than 32, such as an empty file, is not accepted as an id and is
    // replaced.
    if (const auto known = ReadFile(file); known && known->size() == 32) return *known;
    const std::string id = NewSecureId();
    const Result<> saved = ReplaceFile(file, id, FileAccess::OWNER_ONLY);
    // The sign-in goes on with the new id, but the next one will create another if the file still
    // cannot be written.
    if (!saved) Note(RecordedCall::ERROR, saved.Why());
    return id;
}
}  // namespace Engine
