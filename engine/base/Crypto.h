// Digests, ciphers, secure random bytes, and text encodings of bytes. Bytes are stored in std::string.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {
std::string ToHex(std::string_view bytes);  // lower-case digits
std::optional<std::string> FromHex(std::string_view text);
std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

std::string Md5(std::string_view bytes);  // for names and checksums only, never for secrets
std::string Sha256(std::string_view bytes);
std::string HmacSha256(std::string_view key, std::string_view bytes);
// PBKDF2 with HMAC-SHA1.
std::string DeriveKey(std::string_view passPhrase, std::string_view salt, int iterations, std::size_t length);

// AES with a key of 32 bytes and an initialisation vector (iv) of 16, in CBC mode with PKCS7 padding.
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view iv);
std::optional<std::string> DecryptAes(std::string_view cipher, std::string_view key, std::string_view iv);

std::string SecureRandomBytes(std::size_t length);
// A random id that is unique everywhere: 32 hexadecimal digits.
std::string NewSecureId();
// An id of the same form, from 128 bits of another random source, such as the game's seeded one.
std::string IdOf(std::uint64_t high, std::uint64_t low);
}  // namespace Engine
