// An account that the player has elsewhere and signs in with.
#pragma once
#include <functional>
#include <string>

namespace Engine {
struct SignInAnswer {
    enum Outcome { SIGNED_IN, FAILED, CANCELLED } outcome = FAILED;
    std::string userId, name, pictureAddress;
    std::string idToken;  // signed by the provider: it proves the user id to a server
    std::string error;
};

class SignInProvider {
public:
    using Callback = std::function<void(const SignInAnswer&)>;
    virtual ~SignInProvider() = default;
    virtual void SignIn(Callback done) = 0;          // may ask the player; calls back on any thread
    virtual void SignInSilently(Callback done) = 0;  // never asks him
    virtual void SignOut() = 0;
    virtual void Disconnect() = 0;  // also withdraws what the player has allowed
};
}  // namespace Engine
