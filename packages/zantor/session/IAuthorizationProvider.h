/*
 * Lets callers sign in and out at an external provider without knowing which one it is.
 * SignInAsync yields a user id, or a failure without a reason.
 */
#pragma once
#include <optional>
#include <string>
#include <utility>

#include "engine/core/Task.h"

namespace ZantorSDK {
// The result of a sign-in at an external provider.
class AuthResponse {
public:
    static AuthResponse Success(std::string id) { return {true, std::move(id)}; }
    static AuthResponse Failure() { return {false, std::nullopt}; }

    bool Result() const { return _result; }
    const std::optional<std::string>& ProviderKey() const { return _providerKey; }  // user id at the provider

private:
    // Private, so that responses start from Success or Failure and a key is present exactly when
    // the result is true.
    AuthResponse(bool result, std::optional<std::string> key)
        : _result(result), _providerKey(std::move(key)) {}

    bool _result;
    std::optional<std::string> _providerKey;
};

class IAuthorizationProvider {
public:
    virtual ~IAuthorizationProvider() = default;
    virtual Engine::Task<AuthResponse> SignInAsync() = 0;
    virtual void SignOut() = 0;
};
}  // namespace ZantorSDK
