// Signs the player in with an account of an external provider.
#pragma once
#include <functional>
#include <optional>
#include <string>

namespace Engine {
struct SignInResult {
    enum Outcome { SIGNED_IN, FAILED, CANCELLED } outcome = FAILED;
    std::string userId, name, pictureAddress;
    std::string status, error;  // of a failure: one word, such as "NetworkError", and details
};

struct SignInConfiguration {
    bool requestIdToken = false;
    bool useGameSignIn = false;  // signs in to the game services instead of an account
    std::string webClientId;     // of the backend that checks the id token
};

class SignInProvider {
public:
    std::optional<SignInConfiguration> configuration;  // for the next sign-in; nullopt until it is set

    using Callback = std::function<void(const SignInResult&)>;
    virtual ~SignInProvider() = default;
    virtual void SignIn(Callback done) = 0;          // may ask the player; calls back on any thread
    virtual void SignInSilently(Callback done) = 0;  // never asks the player
    virtual void SignOut() = 0;
    virtual void Disconnect() = 0;  // also revokes the player's consent
};
}  // namespace Engine
