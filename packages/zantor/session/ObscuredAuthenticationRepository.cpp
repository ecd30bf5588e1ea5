#include "packages/zantor/session/ObscuredAuthenticationRepository.h"

#include <filesystem>

#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "packages/logging/Log.h"
#include "packages/zantor/session/EncryptedFile.h"
#include "packages/zantor/session/TimeHelper.h"

namespace ZantorSDK {
namespace {
constexpr const char* VelmorIDKey = "zantor.velmor.id";

Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
EncryptedFile File() {
    return EncryptedFile(std::filesystem::path(Engine::App().device.DataFolder()) / "session");
}
}  // namespace

ZantorSDK::LoginProvider ObscuredAuthenticationRepository::LoginProvider() const {
    auto provider = ZantorSDK::LoginProvider::Guest;
    boost::describe::enum_from_string(Get(LOGIN_PROVIDER).c_str(), provider);
    return provider;
}

void ObscuredAuthenticationRepository::SetLoginProvider(ZantorSDK::LoginProvider provider) {
    const char* name = boost::describe::enum_to_string(provider, nullptr);
    Set(LOGIN_PROVIDER, name ? name : std::to_string(static_cast<int>(provider)));
}

std::string ObscuredAuthenticationRepository::VelmorId() const {
    return Preferences().GetString(VelmorIDKey);
}
void ObscuredAuthenticationRepository::SetVelmorId(const std::string& id) {
    Preferences().SetString(VelmorIDKey, id);
}

void ObscuredAuthenticationRepository::Save() {
    const auto saved = File().Write(Entries());
    _isSaved = static_cast<bool>(saved);
    if (!saved) Log::Error("ObscuredAuthenticationRepository", saved.Why());
}

void ObscuredAuthenticationRepository::Delete() {
    Preferences().DeleteKey(VelmorIDKey);
    SessionStore::Delete();
}

bool ObscuredAuthenticationRepository::HasAuthKey() const { return !LoginProviderKey().empty(); }
bool ObscuredAuthenticationRepository::IsExpired() const {
    return Helper::TimeHelper::Expired(AccessTokenExpires());
}

std::string ObscuredAuthenticationRepository::Get(const std::string& name) const {
    const auto entry = Entries().find(name);
    return entry == Entries().end() ? std::string() : entry->second;
}
void ObscuredAuthenticationRepository::Set(const std::string& name, const std::string& value) {
    Entries()[name] = value;
}
void ObscuredAuthenticationRepository::Remove(const std::string& name) { Entries().erase(name); }

std::map<std::string, std::string>& ObscuredAuthenticationRepository::Entries() const {
    if (!_entries) _entries = File().Read();
    return *_entries;
}
}  // namespace ZantorSDK
