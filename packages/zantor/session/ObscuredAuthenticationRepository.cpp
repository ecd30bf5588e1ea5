/*
 * Keeps the session in the encrypted preferences, with the access token also held in memory. The
 * base class names the entries and calls Get, Set and Remove, which go to EncryptedPlayerPrefs. A
 * change of the token must therefore reach both the store and the cached copy.
 */
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"

#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "packages/utility/storage/EncryptedPlayerPrefs.h"
#include "packages/zantor/session/TimeHelper.h"

namespace ZantorSDK {
using VelmorGames::Utility::EncryptedPlayerPrefs;

namespace {
constexpr const char* VelmorIDKey = "zantor.velmor.id";

Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
}  // namespace

// A missing or unknown name leaves the variable unchanged, so it reads as Guest.
ZantorSDK::LoginProvider ObscuredAuthenticationRepository::LoginProvider() const {
    auto provider = ZantorSDK::LoginProvider::Guest;
    boost::describe::enum_from_string(Get(LOGIN_PROVIDER).c_str(), provider);
    return provider;
}

void ObscuredAuthenticationRepository::SetLoginProvider(ZantorSDK::LoginProvider provider) {
    // A value without a described name gives nullptr and is stored as its number: 7 becomes "7",
    // which LoginProvider reads back as Guest.
    const char* name = boost::describe::enum_to_string(provider, nullptr);
    Set(LOGIN_PROVIDER, name ? name : std::to_string(static_cast<int>(provider)));
}

// An empty token does not count as cached, so the store is asked again until there is one.
std::string ObscuredAuthenticationRepository::AccessToken() const {
    if (_accessToken.empty()) _accessToken = SessionStore::AccessToken();
    return _accessToken;
}

void ObscuredAuthenticationRepository::SetAccessToken(const std::string& token) {
    SessionStore::SetAccessToken(token);
    _accessToken = token;
}

std::string ObscuredAuthenticationRepository::VelmorId() const {
    return Preferences().GetString(VelmorIDKey);
}
void ObscuredAuthenticationRepository::SetVelmorId(const std::string& id) {
    Preferences().SetString(VelmorIDKey, id);
}

// The base class knows neither this id nor the cache. Without the clear, AccessToken would still
// return the deleted token.
void ObscuredAuthenticationRepository::Delete() {
    Preferences().DeleteKey(VelmorIDKey);
    _accessToken.clear();
    SessionStore::Delete();
}

bool ObscuredAuthenticationRepository::HasAuthKey() const { return !LoginProviderKey().empty(); }
bool ObscuredAuthenticationRepository::IsExpired() const {
    return Helper::TimeHelper::Expired(AccessTokenExpires());
}

std::string ObscuredAuthenticationRepository::Get(const std::string& name) const {
    return EncryptedPlayerPrefs::GetString(name);
}
void ObscuredAuthenticationRepository::Set(const std::string& name, const std::string& value) {
    EncryptedPlayerPrefs::SetString(name, value);
}
void ObscuredAuthenticationRepository::Remove(const std::string& name) {
    EncryptedPlayerPrefs::DeleteKey(name);
}
}  // namespace ZantorSDK
