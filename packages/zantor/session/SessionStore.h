/*
 * Maps session values to named text entries, while subclasses supply Get, Set and Remove for the
 * actual storage. Plain texts pass straight through; times are converted on the way. The login
 * provider and the checks HasAuthKey and IsExpired stay abstract, because the two repositories
 * handle them differently. Setters do not save, so call Save after a group of changes.
 */
#pragma once
#include <string>

#include "packages/zantor/session/IAuthenticationRepository.h"

namespace ZantorSDK {
// Common part of both session repositories: the names of the entries, and the format of times. Subclasses
// decide where the entries are stored.
class SessionStore : public IAuthenticationRepository {
public:
    std::string BundleId() const override;
    DeviceType Device() const override { return DeviceType::Android; }

    std::string LoginProviderKey() const override { return Get(LOGIN_PROVIDER_KEY); }
    void SetLoginProviderKey(const std::string& key) override { Set(LOGIN_PROVIDER_KEY, key); }
    std::string PlayerId() const override { return Get(PLAYER_ID_KEY); }
    void SetPlayerId(const std::string& playerId) override { Set(PLAYER_ID_KEY, playerId); }
    std::string Nickname() const override { return Get(NICKNAME_KEY); }
    void SetNickname(const std::string& nickname) override { Set(NICKNAME_KEY, nickname); }
    std::string CountryCode() const override { return Get(COUNTRY_CODE_KEY); }
    // Not part of the interface: code that only has an IAuthenticationRepository can read the
    // country but not set it.
    void SetCountryCode(const std::string& code) { Set(COUNTRY_CODE_KEY, code); }
    std::string AvatarName() const override { return Get(AVATAR_NAME_KEY); }
    void SetAvatarName(const std::string& avatarName) override { Set(AVATAR_NAME_KEY, avatarName); }
    Engine::DateTime CreateDate() const override;
    void SetCreateDate(Engine::DateTime date) override;

    std::string AccessToken() const override { return Get(ACCESS_TOKEN_KEY); }
    void SetAccessToken(const std::string& token) override { Set(ACCESS_TOKEN_KEY, token); }
    std::string RefreshToken() const override { return Get(REFRESH_TOKEN_KEY); }
    void SetRefreshToken(const std::string& token) override { Set(REFRESH_TOKEN_KEY, token); }
    Engine::DateTime AccessTokenExpires() const override;
    void SetAccessTokenExpires(Engine::DateTime time) override;

    void Save() override;
    // Ends with Save. A subclass that keeps further entries or a cache must override it, clear
    // those and call this one.
    void Delete() override;

protected:
    // These names find the data of existing installations: after a rename, the old entry is
    // neither read nor deleted.
    static constexpr const char* NICKNAME_KEY = "zantor.nickname";
    static constexpr const char* PLAYER_ID_KEY = "zantor.player.id";
    static constexpr const char* AVATAR_NAME_KEY = "zantor.avatar.name";
    // Holds a number in AuthenticationRepository, but a name such as "Google" in
    // ObscuredAuthenticationRepository.
    static constexpr const char* LOGIN_PROVIDER = "zantor.login.provider";
    static constexpr const char* LOGIN_PROVIDER_KEY = "zantor.login.provider.key";
    static constexpr const char* CREATE_DATE_KEY = "zantor.create_date";
    static constexpr const char* COUNTRY_CODE_KEY = "zantor.country.code";
    static constexpr const char* ACCESS_TOKEN_KEY = "zantor.access.token";
    static constexpr const char* REFRESH_TOKEN_KEY = "zantor.refresh.token";
    static constexpr const char* ACCESS_TOKEN_EXPIRES_KEY = "zantor.access.token.expires";
    static constexpr const char* USERNAME_KEY = "zantor.username";  // never written, but deleted

    virtual std::string Get(const std::string& name) const = 0;  // "" when absent
    virtual void Set(const std::string& name, const std::string& value) = 0;
    // Has to accept absent names, since Delete calls it for entries whether they were ever set or
    // not.
    virtual void Remove(const std::string& name) = 0;
};
}  // namespace ZantorSDK
