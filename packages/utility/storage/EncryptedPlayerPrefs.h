// Encrypted values in the device's preferences, so that they cannot be read or edited by hand. The name of an
// entry is a hash of its key. Its text is the value with its own hash, encrypted. A damaged entry counts as
// missing. extras/utility/storage/EncryptedValues.h adds more types of values.
#pragma once
#include <optional>
#include <string>

namespace VelmorGames::Utility {
class EncryptedPlayerPrefs {
public:
    using Key = const std::string&;

    static void SetString(Key key, const std::string& value) { SetSecurityValue(key, value); }
    // An empty text counts as missing.
    static std::string GetString(Key key, const std::string& defaultValue = "");
    static void SetInt(Key key, int value);
    static int GetInt(Key key, int defaultValue = 0);
    static void SetBool(Key key, bool value);
    static bool GetBool(Key key, bool defaultValue = false);
    static void DeleteKey(Key key);

    static void SetSecurityValue(Key key, const std::string& value);
    static std::string GetSecurityValue(Key key);  // empty if missing or damaged
    static std::string MakeHash(const std::string& text);
    // Uses the keys of this installation. Encrypted texts are Base64. Decrypt returns nullopt if the data was
    // not encrypted with these keys.
    static std::string Encrypt(const std::string& text);
    static std::optional<std::string> Decrypt(const std::string& text);
};
}  // namespace VelmorGames::Utility
