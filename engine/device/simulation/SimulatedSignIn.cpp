/*
 * Builds the whole answer from the outcome at the time of the call, then queues it. A successful
 * one carries a user id that is kept in a file, and the same id signed as its token.
 */
#include "engine/device/simulation/SimulatedSignIn.h"

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"

namespace Engine {
void SimulatedSignIn::SignIn(Callback done) {
    Note(Deed::SIGN_IN, "account");
    SignInAnswer answer{.outcome = outcome};
    if (outcome == SignInAnswer::SIGNED_IN) {
        answer.userId = UserId();
        answer.name = "Player";
        answer.idToken = _simulation.sign(answer.userId);
    } else if (outcome == SignInAnswer::FAILED) {
        answer.status = "NetworkError";
    }
    Answer([done = std::move(done), answer = std::move(answer)] { done(answer); });
}

std::string SimulatedSignIn::UserId() {
    const auto file = _simulation.folder / "simulated-account";
    // A file of any other length counts as no id and is replaced.
    if (const auto known = ReadFile(file); known && known->size() == 32) return *known;
    const std::string id = NewSecureId();
    const Result<> saved = ReplaceFile(file, id, FileAccess::OWNER_ONLY);
    // The id still serves this sign-in, but the next one draws another if nothing was stored.
    if (!saved) Note(Deed::ERROR, saved.Why());
    return id;
}
}  // namespace Engine
