// An account that the player has elsewhere and signs in with.
#pragma once
#include <functional>
#include <optional>
#include <string>

namespace Engine {
struct SignInAnswer {
    enum Outcome { SIGNED_IN, FAILED, CANCELLED } outcome = FAILED;
    std::string userId, name, pictureAddress;
    std::string idToken;        // signed by the provider: it proves the user id to a server
    std::string status, error;  // of a failure: one word, such as "NetworkError", and what else is known
};

struct SignInConfiguration {
    bool requestIdToken = false;
    bool useGameSignIn = false;  // for the game services, not for an account
    std::string webClientId;     // the backend for which the token is meant
};

class SignInProvider {
public:
    std::optional<SignInConfiguration> configuration;  // of the next sign-in; none until somebody has set it

    using Callback = std::function<void(const SignInAnswer&)>;
    virtual ~SignInProvider() = default;
    virtual void SignIn(Callback done) = 0;          // may ask the player; calls back on any thread
    virtual void SignInSilently(Callback done) = 0;  // never asks him
    virtual void SignOut() = 0;
    virtual void Disconnect() = 0;  // also withdraws what the player has allowed
};
}  // namespace Engine
