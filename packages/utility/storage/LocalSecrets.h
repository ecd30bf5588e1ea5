// Keys with which this installation hides what it stores on the device. They are drawn when the game first
// needs them and lie in a file that only the player can read. They keep values from being read or edited by
// hand; nothing that decides money or ownership may rest on them.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>

namespace VelmorGames::Utility {
struct SecretSettings {
    std::string NamePassPhrase, CipherPassPhrase;  // 32 hexadecimal digits each
    std::string Salt;                              // 8 bytes in hexadecimal digits
    std::string AesKey, AesIv;                     // 32 characters each
    bool AreComplete() const;
};
BOOST_DESCRIBE_STRUCT(SecretSettings, (), (NamePassPhrase, CipherPassPhrase, Salt, AesKey, AesIv))

// One for each application: App().Get<LocalSecrets>().
class LocalSecrets {
public:
    static constexpr const char* FILE_NAME = "secrets.json";  // in the data folder
    LocalSecrets();
    // Before anything is stored that only these keys open: a disk that was full when they were drawn may have room
    // by now.
    void Keep();

    const SecretSettings settings;
    // For the encrypted preferences, derived from the settings.
    const std::string nameSalt, cipherKey, cipherVector;

private:
    explicit LocalSecrets(const std::optional<SecretSettings>& known);
    bool _areKept, _hasTold = false;
};
}  // namespace VelmorGames::Utility
