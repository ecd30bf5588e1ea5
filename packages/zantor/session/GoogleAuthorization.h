#pragma once
#include "engine/device/providers/SignInProvider.h"
#include "packages/zantor/session/IAuthorizationProvider.h"

namespace ZantorSDK {
// Signs the player in with a Google account, through the device. Create one for each operation; the operation
// continues when this object is destroyed.
class GoogleAuthorization : public IAuthorizationProvider {
public:
    GoogleAuthorization(Engine::SignInProvider& provider, std::string webClientId)
        : _provider(provider), _webClientId(std::move(webClientId)) {}

    Engine::Task<AuthResponse> SignInAsync() override;
    void SignOut() override;

    // ---- unused in Brisel
    Engine::Task<> SignInSilentlyAsync();  // never asks the player
    Engine::Task<> SignInOnGamesAsync();   // signs in to leaderboards and achievements, not to an account
    void Disconnect();

private:
    using Start = void (Engine::SignInProvider::*)(Engine::SignInProvider::Callback);
    static Engine::Task<AuthResponse> Finish(Engine::SignInProvider& provider, Start start);
    void ConfigureForAccount();

    Engine::SignInProvider& _provider;
    std::string _webClientId;
};
}  // namespace ZantorSDK
