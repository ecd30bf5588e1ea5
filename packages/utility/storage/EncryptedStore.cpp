/*
 * Stores numbers, flags, colours, vectors, rotations and rectangles as encrypted entries in the
 * device's preferences, and encrypts free texts and bytes for callers. A stored value ends up as
 * text in SetSecurityValue, which adds a hash, encrypts and writes it, and comes back through
 * GetSecurityValue, which checks the hash. Composite values are split into one entry for each
 * component, named by a suffix on the key. Entry names and text form match those of
 * EncryptedPlayerPrefs, so both classes reach the same entry under the same key.
 */
#include "packages/utility/storage/EncryptedStore.h"

#include "engine/base/Crypto.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "packages/utility/storage/LocalSecrets.h"

namespace VelmorGames::Utility {
namespace {
constexpr std::size_t DIGEST_LENGTH = 32;

Engine::Preferences& Entries() { return Engine::App().device.Preferences(); }
LocalSecrets& Secrets() { return Engine::App().Get<LocalSecrets>(); }
// Entries are found again only through this formula: a change to it would orphan those already
// saved.
std::string EntryName(const std::string& key) { return EncryptedStore::MakeHash(key + Secrets().nameSalt); }
}  // namespace

std::string EncryptedStore::MakeHash(const std::string& text) { return Engine::ToHex(Engine::Md5(text)); }

static std::string EncryptBytes(std::string_view plain) {
    return Engine::EncryptAes(plain, Secrets().cipherKey, Secrets().cipherVector);
}
static std::optional<std::string> DecryptBytes(std::string_view cipher) {
    // Covers empty bytes as well as text that was not valid Base64.
    if (cipher.empty()) return {};
    return Engine::DecryptAes(cipher, Secrets().cipherKey, Secrets().cipherVector);
}

std::string EncryptedStore::Encrypt(const std::string& text) { return Engine::ToBase64(EncryptBytes(text)); }
std::optional<std::string> EncryptedStore::Decrypt(const std::string& text) {
    return DecryptBytes(Engine::FromBase64(text).value_or(""));
}

// The result is the raw cipher without Base64, so it belongs with the byte form of Decrypt, not
// with the text form.
EncryptedStore::Bytes EncryptedStore::Encrypt(const Bytes& bytes) {
    const std::string cipher = EncryptBytes({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    return {cipher.begin(), cipher.end()};
}
std::optional<EncryptedStore::Bytes> EncryptedStore::Decrypt(const Bytes& bytes) {
    const auto plain = DecryptBytes({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    return plain ? std::optional(Bytes(plain->begin(), plain->end())) : std::nullopt;
}

void EncryptedStore::SetSecurityValue(Key key, const std::string& value) {
    Entries().SetString(EntryName(key), Encrypt(value + MakeHash(value)));
}

std::string EncryptedStore::GetSecurityValue(Key key) {
    const auto plain = Decrypt(Entries().GetString(EntryName(key)));
    // A shorter text cannot come from SetSecurityValue. Without this check the subtraction below
    // would wrap round, as sizes are unsigned.
    if (!plain || plain->size() < DIGEST_LENGTH) return "";
    const std::string value = plain->substr(0, plain->size() - DIGEST_LENGTH);
    return MakeHash(value) == plain->substr(value.size()) ? value : "";
}

// Removes just the entry of this exact key. A vector saved as "pos" lies under "pos-x", "pos-y"
// and so on, which need a call each.
void EncryptedStore::DeleteKey(Key key) { Entries().DeleteKey(EntryName(key)); }
// Clears the shared preferences of the device, so the entries of EncryptedPlayerPrefs go as well.
void EncryptedStore::DeleteAll() { Entries().DeleteAll(); }

std::string EncryptedStore::GetString(Key key, const std::string& defaultValue) {
    const std::string value = GetSecurityValue(key);
    return value.empty() ? defaultValue : value;
}

void EncryptedStore::SetInt(Key key, int value) { SetSecurityValue(key, std::to_string(value)); }
int EncryptedStore::GetInt(Key key, int defaultValue) {
    return Engine::ParseInt(GetSecurityValue(key)).ValueOr(defaultValue);
}

void EncryptedStore::SetFloat(Key key, float value) { SetSecurityValue(key, Engine::ToText(value)); }
float EncryptedStore::GetFloat(Key key, float defaultValue) {
    const std::string text = GetSecurityValue(key);
    // A comma rejects the text before it is parsed: "1,5" gives defaultValue, not a number.
    return text.find(',') == std::string::npos ? Engine::ParseFloat(text).ValueOr(defaultValue)
                                               : defaultValue;
}

void EncryptedStore::SetBool(Key key, bool value) { SetSecurityValue(key, Engine::ToText(value)); }
bool EncryptedStore::GetBool(Key key, bool defaultValue) {
    const std::string text = Engine::ToLower(Engine::Trim(GetSecurityValue(key)));
    return text == "true" || (text != "false" && defaultValue);
}

// SetColour32 uses the same four suffixes with whole numbers, so one key can hold a colour in only
// one of the two forms.
void EncryptedStore::SetColour(Key key, Color value) {
    SetFloat(key + "-r", value.r);
    SetFloat(key + "-g", value.g);
    SetFloat(key + "-b", value.b);
    SetFloat(key + "-a", value.a);
}
// Each channel falls back by itself: if only "-a" is missing or damaged, the result has the stored
// red, green and blue with the alpha of absent.
EncryptedStore::Color EncryptedStore::GetColour(Key key, Color absent) {
    return {GetFloat(key + "-r", absent.r), GetFloat(key + "-g", absent.g), GetFloat(key + "-b", absent.b),
            GetFloat(key + "-a", absent.a)};
}

void EncryptedStore::SetColour32(Key key, Color32 value) {
    SetInt(key + "-r", value.r);
    SetInt(key + "-g", value.g);
    SetInt(key + "-b", value.b);
    SetInt(key + "-a", value.a);
}
Color32 EncryptedStore::GetColour32(Key key, Color32 absent) {
    const auto channel = [&key](const char* name, int other) {
        // The cast keeps the low 8 bits. Values from SetColour32 lie between 0 and 255 and pass
        // unchanged.
        return static_cast<std::uint8_t>(GetInt(key + name, other));
    };
    return {channel("-r", absent.r), channel("-g", absent.g), channel("-b", absent.b),
            channel("-a", absent.a)};
}

void EncryptedStore::SetVector2(Key key, Vector2 value) {
    SetFloat(key + "-x", value.x);
    SetFloat(key + "-y", value.y);
}
EncryptedStore::Vector2 EncryptedStore::GetVector2(Key key, Vector2 absent) {
    return {GetFloat(key + "-x", absent.x), GetFloat(key + "-y", absent.y)};
}

void EncryptedStore::SetVector3(Key key, Vector3 value) {
    // The vector types build on each other and share entries: after SetVector3, GetVector2 with
    // the same key returns x and y. Saving a shorter vector later changes those two and leaves the
    // old "-z" in place.
    SetVector2(key, value.XY());
    SetFloat(key + "-z", value.z);
}
EncryptedStore::Vector3 EncryptedStore::GetVector3(Key key, Vector3 absent) {
    return {GetVector2(key, absent.XY()), GetFloat(key + "-z", absent.z)};
}

void EncryptedStore::SetVector4(Key key, Vector4 value) {
    SetVector3(key, {value.x, value.y, value.z});
    SetFloat(key + "-w", value.w);
}
Vector4 EncryptedStore::GetVector4(Key key, Vector4 absent) {
    const Vector3 first = GetVector3(key, {absent.x, absent.y, absent.z});
    return {first.x, first.y, first.z, GetFloat(key + "-w", absent.w)};
}

void EncryptedStore::SetQuaternion(Key key, Quaternion value) {
    // Saved as three Euler angles. The prefix keeps them apart from a vector saved under the same
    // key.
    SetVector3("Quaternion:" + key, value.EulerAngles());
}
EncryptedStore::Quaternion EncryptedStore::GetQuaternion(Key key, Quaternion absent) {
    // The fallback also goes through Euler angles and back, so it can differ from absent by
    // rounding.
    return Quaternion::Euler(GetVector3("Quaternion:" + key, absent.EulerAngles()));
}

void EncryptedStore::SetRect(Key key, Rect value) {
    const Vector2 size = value.Size();
    // Saved as corner and size, not as two corners: a rectangle from (10, 20) to (110, 70) becomes
    // 10, 20, 100, 50.
    SetVector4("Rect:" + key, {value.min.x, value.min.y, size.x, size.y});
}
EncryptedStore::Rect EncryptedStore::GetRect(Key key, Rect absent) {
    const Vector2 size = absent.Size();
    const Vector4 stored = GetVector4("Rect:" + key, {absent.min.x, absent.min.y, size.x, size.y});
    // Adds the size back to the corner: 10 + 100 = 110 and 20 + 50 = 70.
    return {{stored.x, stored.y}, {stored.x + stored.z, stored.y + stored.w}};
}
}  // namespace VelmorGames::Utility
