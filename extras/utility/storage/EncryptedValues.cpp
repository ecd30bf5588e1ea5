/*
 * Maps richer types onto the simple entries of the base class. Numbers become text, and a compound
 * value becomes one number per component, under the caller's key with a suffix. The larger types
 * build on the smaller ones, as Vector4 on Vector3 and that on Vector2. A getter reads each
 * component with its own default, so a partly stored value is filled up from the default.
 */
#include "extras/utility/storage/EncryptedValues.h"

#include "engine/base/Crypto.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"

namespace VelmorGames::Utility {
void EncryptedValues::DeleteAll() { Engine::App().device.Preferences().DeleteAll(); }

EncryptedValues::Bytes EncryptedValues::Encrypt(const Bytes& bytes) {
    // The text version returns Base64, which is unpacked here to raw cipher bytes. The dereference
    // relies on that format.
    const std::string cipher = *Engine::FromBase64(Encrypt(std::string(bytes.begin(), bytes.end())));
    return {cipher.begin(), cipher.end()};
}
std::optional<EncryptedValues::Bytes> EncryptedValues::Decrypt(const Bytes& bytes) {
    const auto plain = Decrypt(Engine::ToBase64(std::string(bytes.begin(), bytes.end())));
    return plain ? std::optional(Bytes(plain->begin(), plain->end())) : std::nullopt;
}

void EncryptedValues::SetLong(Key key, std::int64_t value) { SetSecurityValue(key, std::to_string(value)); }
std::int64_t EncryptedValues::GetLong(Key key, std::int64_t defaultValue) {
    // The default also covers an entry whose text is not a number.
    return Engine::ParseLong(GetSecurityValue(key)).ValueOr(defaultValue);
}

void EncryptedValues::SetFloat(Key key, float value) { SetSecurityValue(key, Engine::ToText(value)); }
float EncryptedValues::GetFloat(Key key, float defaultValue) {
    const std::string text = GetSecurityValue(key);
    // A text with a decimal comma, such as "1,5", is not parsed and gives the default.
    return text.find(',') == std::string::npos ? Engine::ParseFloat(text).ValueOr(defaultValue)
                                               : defaultValue;
}

void EncryptedValues::SetColour(Key key, Color value) {
    SetFloat(key + "-r", value.r);
    SetFloat(key + "-g", value.g);
    SetFloat(key + "-b", value.b);
    SetFloat(key + "-a", value.a);
}
EncryptedValues::Color EncryptedValues::GetColour(Key key, Color absent) {
    return {GetFloat(key + "-r", absent.r), GetFloat(key + "-g", absent.g), GetFloat(key + "-b", absent.b),
            GetFloat(key + "-a", absent.a)};
}

void EncryptedValues::SetColour32(Key key, Color32 value) {
    SetInt(key + "-r", value.r);
    SetInt(key + "-g", value.g);
    SetInt(key + "-b", value.b);
    SetInt(key + "-a", value.a);
}
Color32 EncryptedValues::GetColour32(Key key, Color32 absent) {
    const auto channel = [&key](const char* name, int other) {
        // The channels are stored as ints from 0 to 255, so the cast back loses nothing that
        // SetColour32 has written.
        return static_cast<std::uint8_t>(GetInt(key + name, other));
    };
    return {channel("-r", absent.r), channel("-g", absent.g), channel("-b", absent.b),
            channel("-a", absent.a)};
}

void EncryptedValues::SetVector2(Key key, Vector2 value) {
    SetFloat(key + "-x", value.x);
    SetFloat(key + "-y", value.y);
}
EncryptedValues::Vector2 EncryptedValues::GetVector2(Key key, Vector2 absent) {
    return {GetFloat(key + "-x", absent.x), GetFloat(key + "-y", absent.y)};
}

void EncryptedValues::SetVector3(Key key, Vector3 value) {
    SetVector2(key, value.XY());
    SetFloat(key + "-z", value.z);
}
EncryptedValues::Vector3 EncryptedValues::GetVector3(Key key, Vector3 absent) {
    return {GetVector2(key, absent.XY()), GetFloat(key + "-z", absent.z)};
}

void EncryptedValues::SetVector4(Key key, Vector4 value) {
    SetVector3(key, {value.x, value.y, value.z});
    SetFloat(key + "-w", value.w);
}
Vector4 EncryptedValues::GetVector4(Key key, Vector4 absent) {
    const Vector3 first = GetVector3(key, {absent.x, absent.y, absent.z});
    return {first.x, first.y, first.z, GetFloat(key + "-w", absent.w)};
}

void EncryptedValues::SetQuaternion(Key key, Quaternion value) {
    // Only the three angles are stored. The prefix keeps them apart from a vector under the same
    // key.
    SetVector3("Quaternion:" + key, value.EulerAngles());
}
EncryptedValues::Quaternion EncryptedValues::GetQuaternion(Key key, Quaternion absent) {
    // The default takes the same way through angles, so it returns as the same rotation but
    // perhaps with slightly different components.
    return Quaternion::Euler(GetVector3("Quaternion:" + key, absent.EulerAngles()));
}

void EncryptedValues::SetRect(Key key, Rect value) {
    const Vector2 size = value.Size();
    // Stores the corner and the size, not both corners: min (1, 2) and max (4, 6) are saved as 1,
    // 2, 3, 4.
    SetVector4("Rect:" + key, {value.min.x, value.min.y, size.x, size.y});
}
EncryptedValues::Rect EncryptedValues::GetRect(Key key, Rect absent) {
    const Vector2 size = absent.Size();
    const Vector4 stored = GetVector4("Rect:" + key, {absent.min.x, absent.min.y, size.x, size.y});
    // Adds the size back to the corner, here 1 + 3 and 2 + 4 for the example in SetRect.
    return {{stored.x, stored.y}, {stored.x + stored.z, stored.y + stored.w}};
}
}  // namespace VelmorGames::Utility
