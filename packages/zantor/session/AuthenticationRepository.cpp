/*
 * Keeps the session as plain entries in the device's preferences. The base class turns each
 * session value into a named text and calls Get, Set and Remove here; only the login provider
 * bypasses them and is stored as a number.
 */
#include "packages/zantor/session/AuthenticationRepository.h"

#include "engine/core/Application.h"
#include "engine/device/Preferences.h"

namespace ZantorSDK {
namespace {
Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
}  // namespace

ZantorSDK::LoginProvider AuthenticationRepository::LoginProvider() const {
    return static_cast<ZantorSDK::LoginProvider>(Preferences().GetInt(LOGIN_PROVIDER));
}

void AuthenticationRepository::SetLoginProvider(ZantorSDK::LoginProvider provider) {
    Preferences().SetInt(LOGIN_PROVIDER, static_cast<int>(provider));
}

bool AuthenticationRepository::HasAuthKey() const {
    return !PlayerId().empty() && !LoginProviderKey().empty() && !AccessToken().empty();
}

// Ticks are compared in UTC, so 10:00 +09:00 counts as 01:00. A missing expiry time reads as year
// 1 and is therefore expired.
bool AuthenticationRepository::IsExpired() const {
    return AccessTokenExpires().ToUtc().Ticks() < Engine::App().device.UtcTicks();
}

std::string AuthenticationRepository::Get(const std::string& name) const {
    return Preferences().GetString(name);
}
void AuthenticationRepository::Set(const std::string& name, const std::string& value) {
    Preferences().SetString(name, value);
}
void AuthenticationRepository::Remove(const std::string& name) { Preferences().DeleteKey(name); }
}  // namespace ZantorSDK
