#pragma once
#include <string>

#include "engine/base/DateTime.h"
#include "packages/zantor/session/LoginProvider.h"

namespace ZantorSDK {
// Stores the session on the device: the login that identifies the account, the player, and the tokens.
// Missing texts read as "", missing times as the first moment of year 1. Changes take effect immediately;
// Save writes them to disk at the end of the frame.
class IAuthenticationRepository {
public:
    virtual ~IAuthenticationRepository() = default;

    virtual std::string BundleId() const = 0;
    virtual DeviceType Device() const = 0;

    virtual ZantorSDK::LoginProvider LoginProvider() const = 0;
    virtual void SetLoginProvider(ZantorSDK::LoginProvider provider) = 0;
    virtual std::string LoginProviderKey() const = 0;  // secret: gives access to the account
    virtual void SetLoginProviderKey(const std::string& key) = 0;

    virtual std::string PlayerId() const = 0;
    virtual void SetPlayerId(const std::string& playerId) = 0;
    virtual std::string Nickname() const = 0;
    virtual void SetNickname(const std::string& nickname) = 0;
    virtual std::string CountryCode() const = 0;  // unused in Brisel
    virtual std::string AvatarName() const = 0;
    virtual void SetAvatarName(const std::string& avatarName) = 0;
    virtual Engine::DateTime CreateDate() const = 0;  // unused in Brisel
    virtual void SetCreateDate(Engine::DateTime date) = 0;

    virtual std::string AccessToken() const = 0;
    virtual void SetAccessToken(const std::string& token) = 0;
    virtual std::string RefreshToken() const = 0;
    virtual void SetRefreshToken(const std::string& token) = 0;
    virtual Engine::DateTime AccessTokenExpires() const = 0;
    virtual void SetAccessTokenExpires(Engine::DateTime time) = 0;

    virtual void Save() = 0;
    virtual void Delete() = 0;  // the whole session except the country
    virtual bool HasAuthKey() const = 0;
    virtual bool IsExpired() const = 0;  // the next call must sign in first
};
}  // namespace ZantorSDK
