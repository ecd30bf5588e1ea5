#pragma once
#include <string>

#include "packages/zantor/session/IAuthenticationRepository.h"

namespace ZantorSDK {
// What the two stores of a session have in common: the names of the entries, and how times are written. They
// differ in where the entries lie.
class SessionStore : public IAuthenticationRepository {
public:
    std::string BundleId() const override;
    DeviceType Device() const override { return DeviceType::Android; }

    std::string LoginProviderKey() const override { return Get("zantor.login.provider.key"); }
    void SetLoginProviderKey(const std::string& key) override { Set("zantor.login.provider.key", key); }
    std::string PlayerId() const override { return Get("zantor.player.id"); }
    void SetPlayerId(const std::string& playerId) override { Set("zantor.player.id", playerId); }
    std::string Nickname() const override { return Get("zantor.nickname"); }
    void SetNickname(const std::string& nickname) override { Set("zantor.nickname", nickname); }
    std::string CountryCode() const override { return Get("zantor.country.code"); }
    void SetCountryCode(const std::string& code) { Set("zantor.country.code", code); }
    std::string AvatarName() const override { return Get("zantor.avatar.name"); }
    void SetAvatarName(const std::string& avatarName) override { Set("zantor.avatar.name", avatarName); }
    Engine::DateTime CreateDate() const override;
    void SetCreateDate(Engine::DateTime date) override;

    std::string AccessToken() const override { return Get("zantor.access.token"); }
    void SetAccessToken(const std::string& token) override { Set("zantor.access.token", token); }
    std::string RefreshToken() const override { return Get("zantor.refresh.token"); }
    void SetRefreshToken(const std::string& token) override { Set("zantor.refresh.token", token); }
    Engine::DateTime AccessTokenExpires() const override;
    void SetAccessTokenExpires(Engine::DateTime time) override;

    void Delete() override;

protected:
    static constexpr const char* LOGIN_PROVIDER = "zantor.login.provider";

    virtual std::string Get(const std::string& name) const = 0;  // "" when absent
    virtual void Set(const std::string& name, const std::string& value) = 0;
    virtual void Remove(const std::string& name) = 0;
};
}  // namespace ZantorSDK
