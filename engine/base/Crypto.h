// Digests, ciphers, secure random bytes, and the texts that bytes travel in. Bytes are kept in strings.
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

// AES with a key of 32 bytes and a vector of 16, in CBC mode with PKCS7 padding.
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view vector);
std::optional<std::string> DecryptAes(std::string_view cipher, std::string_view key, std::string_view vector);

std::string SecureRandomBytes(std::size_t length);
// 32 hexadecimal digits that nobody else will ever draw.
std::string NewSecureId();
// The same form from 128 bits of another random source, such as the game's own seeded one.
std::string IdOf(std::uint64_t high, std::uint64_t low);
}  // namespace Engine
