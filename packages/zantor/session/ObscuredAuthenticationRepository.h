#pragma once
#include <string>

#include "packages/zantor/session/SessionStore.h"

namespace ZantorSDK {
// Stores the game's session in the encrypted preferences.
class ObscuredAuthenticationRepository : public SessionStore {
public:
    ZantorSDK::LoginProvider LoginProvider() const override;
    void SetLoginProvider(ZantorSDK::LoginProvider provider) override;
    std::string AccessToken() const override;
    void SetAccessToken(const std::string& token) override;

    void Delete() override;
    bool HasAuthKey() const override;  // true also for an account that has never signed in
    bool IsExpired() const override;   // by the backend's clock

    // ---- unused in Brisel
    // Neither secret nor part of the session: stored unencrypted in the preferences.
    std::string VelmorId() const;
    void SetVelmorId(const std::string& id);

private:
    std::string Get(const std::string& name) const override;
    void Set(const std::string& name, const std::string& value) override;
    void Remove(const std::string& name) override;

    mutable std::string _accessToken;  // decrypted once, since every call needs it
};
}  // namespace ZantorSDK
