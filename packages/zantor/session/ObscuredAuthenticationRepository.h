#pragma once
#include <map>
#include <optional>
#include <string>

#include "packages/zantor/session/SessionStore.h"

namespace ZantorSDK {
// Stores the game's session in an encrypted file in the data folder.
class ObscuredAuthenticationRepository : public SessionStore {
public:
    ZantorSDK::LoginProvider LoginProvider() const override;
    void SetLoginProvider(ZantorSDK::LoginProvider provider) override;

    // Neither secret nor part of the session: stored unencrypted in the preferences.
    std::string VelmorId() const;
    void SetVelmorId(const std::string& id);

    void Save() override;
    bool IsSaved() const override { return _isSaved; }
    void Delete() override;
    bool HasAuthKey() const override;  // true also for an account that has never signed in
    bool IsExpired() const override;   // by the backend's clock

private:
    std::string Get(const std::string& name) const override;
    void Set(const std::string& name, const std::string& value) override;
    void Remove(const std::string& name) override;
    std::map<std::string, std::string>& Entries() const;

    bool _isSaved = true;
    mutable std::optional<std::map<std::string, std::string>> _entries;  // loaded on first use
};
}  // namespace ZantorSDK
