// Keys with which this installation hides what it stores on the device. They are drawn when the game first
// needs them and lie in a file that only the player can read. They keep values from being read or edited by
// hand; nothing that decides money or ownership may rest on them.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames::Utility {
struct SecretSettings {
    std::string NamePassPhrase, CipherPassPhrase;  // 32 hexadecimal digits each
    std::string Salt;                              // 8 bytes in hexadecimal digits
    std::string AesKey, AesIv;                     // 32 characters each
    bool AreComplete() const;
};
BOOST_DESCRIBE_STRUCT(SecretSettings, (), (NamePassPhrase, CipherPassPhrase, Salt, AesKey, AesIv))

// One for each application: App().Get<LocalSecrets>().
class LocalSecrets : public Engine::TaskOwner {
public:
    static constexpr const char* FILE_NAME = "secrets.json";  // in the data folder
    LocalSecrets();
    // Whether they lie on the disk: if not, nobody can read after a restart what they have hidden.
    bool Keep();

    const SecretSettings settings;
    // For the encrypted preferences, derived from the settings.
    const std::string nameSalt, cipherKey, cipherVector;

private:
    explicit LocalSecrets(const std::optional<SecretSettings>& known);
    Engine::Task<> KeepOnceThereIsRoom();
    bool _areKept, _hasTold = false;
};
}  // namespace VelmorGames::Utility
