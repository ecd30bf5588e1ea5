#pragma once
#include <optional>
#include <string>
#include <utility>

#include "engine/core/Task.h"

namespace ZantorSDK {
// What came of a sign-in at an outside provider.
class AuthResponse {
public:
    static AuthResponse Success(std::string id, std::string token = {}) {
        return {true, std::move(id), std::move(token)};
    }
    static AuthResponse Failure() { return {false, std::nullopt, {}}; }

    bool Result() const { return _result; }
    const std::optional<std::string>& ProviderKey() const { return _providerKey; }  // the user's id there
    const std::string& Token() const {
        return _token;
    }  // signed by the provider: proves that he is that user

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
    // A new token for whoever has signed in before; never asks him.
    virtual Engine::Task<AuthResponse> RenewAsync() = 0;
};
}  // namespace ZantorSDK
