#pragma once
#include "packages/zantor/session/SessionStore.h"

namespace ZantorSDK {
// The session in the plain preferences, where everybody who reads the file can take the account over. For
// trials of the client alone; the game uses the ObscuredAuthenticationRepository.
class AuthenticationRepository : public SessionStore {
public:
    ZantorSDK::LoginProvider LoginProvider() const override;
    void SetLoginProvider(ZantorSDK::LoginProvider provider) override;
    void Save() override;
    bool HasAuthKey() const override;
    bool IsExpired() const override;  // by the device's own clock

private:
    std::string Get(const std::string& name) const override;
    void Set(const std::string& name, const std::string& value) override;
    void Remove(const std::string& name) override;
};
}  // namespace ZantorSDK
