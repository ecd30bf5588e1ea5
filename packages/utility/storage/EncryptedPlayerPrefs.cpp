/*
 * Keeps small values in the device's preferences as encrypted text. The typed setters turn a value
 * into text for SetSecurityValue, which appends the hash of the text and encrypts both; the typed
 * getters go back through GetSecurityValue, which checks that hash. Names and texts depend on the
 * keys in LocalSecrets, so entries can be read back only while those keys stay the same.
 */
#include "packages/utility/storage/EncryptedPlayerPrefs.h"

#include "engine/base/Crypto.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "packages/utility/storage/LocalSecrets.h"

namespace VelmorGames::Utility {
namespace {
constexpr std::size_t HASH_LENGTH = 32;  // hexadecimal digits

Engine::Preferences& Entries() { return Engine::App().device.Preferences(); }
LocalSecrets& Secrets() { return Engine::App().Get<LocalSecrets>(); }
std::string EntryName(const std::string& key) {
    return EncryptedPlayerPrefs::MakeHash(key + Secrets().nameSalt);
}
}  // namespace

std::string EncryptedPlayerPrefs::MakeHash(const std::string& text) {
    return Engine::ToHex(Engine::Md5(text));
}

std::string EncryptedPlayerPrefs::Encrypt(const std::string& text) {
    return Engine::ToBase64(Engine::EncryptAes(text, Secrets().cipherKey, Secrets().cipherVector));
}
std::optional<std::string> EncryptedPlayerPrefs::Decrypt(const std::string& text) {
    const std::string cipher = Engine::FromBase64(text).value_or("");
    // Invalid Base64 has become an empty text above, so it ends here as nullopt, just like an
    // empty entry.
    if (cipher.empty()) return {};
    return Engine::DecryptAes(cipher, Secrets().cipherKey, Secrets().cipherVector);
}

void EncryptedPlayerPrefs::SetSecurityValue(Key key, const std::string& value) {
    // For the value 5 the plain text is 1 + 32 = 33 characters long.
    Entries().SetString(EntryName(key), Encrypt(value + MakeHash(value)));
}

std::string EncryptedPlayerPrefs::GetSecurityValue(Key key) {
    const auto plain = Decrypt(Entries().GetString(EntryName(key)));
    if (!plain || plain->size() < HASH_LENGTH) return "";
    // The hash is the last 32 characters. A value saved as empty leaves just the hash and reads
    // back like a missing one.
    const std::string value = plain->substr(0, plain->size() - HASH_LENGTH);
    return MakeHash(value) == plain->substr(value.size()) ? value : "";
}

void EncryptedPlayerPrefs::DeleteKey(Key key) { Entries().DeleteKey(EntryName(key)); }

std::string EncryptedPlayerPrefs::GetString(Key key, const std::string& defaultValue) {
    const std::string value = GetSecurityValue(key);
    return value.empty() ? defaultValue : value;
}

void EncryptedPlayerPrefs::SetInt(Key key, int value) { SetSecurityValue(key, std::to_string(value)); }
int EncryptedPlayerPrefs::GetInt(Key key, int defaultValue) {
    return Engine::ParseInt(GetSecurityValue(key)).ValueOr(defaultValue);
}

void EncryptedPlayerPrefs::SetBool(Key key, bool value) { SetSecurityValue(key, Engine::ToText(value)); }
bool EncryptedPlayerPrefs::GetBool(Key key, bool defaultValue) {
    const std::string text = Engine::ToLower(Engine::Trim(GetSecurityValue(key)));
    // A text other than true or false, such as the empty one of a missing entry, gives
    // defaultValue.
    return text == "true" || (text != "false" && defaultValue);
}
}  // namespace VelmorGames::Utility
