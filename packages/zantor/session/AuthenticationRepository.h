#pragma once
#include "packages/zantor/session/SessionStore.h"

namespace ZantorSDK {
// Stores the session unencrypted in the preferences: anyone who can read the file can take over the account.
// Only for trials of the client; the game uses ObscuredAuthenticationRepository.
class AuthenticationRepository : public SessionStore {
public:
    ZantorSDK::LoginProvider LoginProvider() const override;
    void SetLoginProvider(ZantorSDK::LoginProvider provider) override;
    bool HasAuthKey() const override;
    bool IsExpired() const override;  // by the device's own clock

private:
    std::string Get(const std::string& name) const override;
    void Set(const std::string& name, const std::string& value) override;
    void Remove(const std::string& name) override;
};
}  // namespace ZantorSDK
