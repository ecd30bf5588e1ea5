#pragma once
#include <optional>
#include <string>
#include <utility>

#include "engine/core/Task.h"

namespace ZantorSDK {
// The result of a sign-in at an external provider.
class AuthResponse {
public:
    static AuthResponse Success(std::string id, std::string token = {}) {
        return {true, std::move(id), std::move(token)};
    }
    static AuthResponse Failure() { return {false, std::nullopt, {}}; }

    bool Result() const { return _result; }
    const std::optional<std::string>& ProviderKey() const { return _providerKey; }  // user id at the provider
    const std::string& Token() const { return _token; }  // signed by the provider as proof of that id

private:
    AuthResponse(bool result, std::optional<std::string> key, std::string token)
        : _result(result), _providerKey(std::move(key)), _token(std::move(token)) {}

    bool _result;
    std::optional<std::string> _providerKey;
    std::string _token;
};

class IAuthorizationProvider {
public:
    virtual ~IAuthorizationProvider() = default;
    virtual Engine::Task<AuthResponse> SignInAsync() = 0;
    virtual void SignOut() = 0;
    // Returns a new token for a user who has signed in before. Never asks the player anything.
    virtual Engine::Task<AuthResponse> RenewAsync() = 0;
};
}  // namespace ZantorSDK
