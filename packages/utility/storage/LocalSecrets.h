// The encryption keys of this installation for local data. They are generated on first use and saved in
// a file that only the user can read. They protect against reading and editing by hand; never rely on
// them for money or ownership.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames::Utility {
struct SecretSettings {
    std::string NamePassPhrase, CipherPassPhrase;  // 32 hexadecimal digits each
    std::string Salt;                              // 8 bytes in hexadecimal digits
    std::string AesKey, AesIv;                     // 32 characters each; for files, unused in Brisel
    bool AreComplete() const;
};
BOOST_DESCRIBE_STRUCT(SecretSettings, (), (NamePassPhrase, CipherPassPhrase, Salt, AesKey, AesIv))

// One for each application: App().Get<LocalSecrets>().
class LocalSecrets : public Engine::TaskOwner {
public:
    static constexpr const char* FILE_NAME = "secrets.json";  // in the data folder
    LocalSecrets();
    // Saves the keys if necessary. Returns false if that fails: data encrypted with them is
    // then lost after a restart.
    bool Save();

    const SecretSettings settings;
    // For the encrypted preferences, derived from the settings.
    const std::string nameSalt, cipherKey, cipherVector;

private:
    explicit LocalSecrets(const std::optional<SecretSettings>& known);
    Engine::Task<> SaveWithRetry();
    bool _isSaved, _hasLoggedError = false;
};
}  // namespace VelmorGames::Utility
