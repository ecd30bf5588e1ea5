/*
 * Wraps OpenSSL's digests, AES and random bytes, and converts bytes to and from hexadecimal and
 * Base64 text. Failures take two ways: Check throws when the library cannot do its work, while
 * input that cannot be decoded or decrypted gives nullopt. EncryptAes and DecryptAes share Cipher
 * and differ in how they treat its empty result.
 */
#include "engine/base/Crypto.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <memory>
#include "engine/base/Errors.h"

namespace Engine {
namespace {
const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
int Length(std::string_view text) { return static_cast<int>(text.size()); }

// The text in `what` ends the sentence of the message, as in "cannot make a digest".
void Check(bool done, const char* what) {
    if (!done) throw std::runtime_error(std::string("The cryptography library cannot ") + what);
}

// The result is raw bytes, 16 for MD5 and 32 for SHA-256. Use ToHex for a readable form.
std::string Digest(std::string_view bytes, const EVP_MD* kind) {
    std::string digest(static_cast<std::size_t>(EVP_MD_get_size(kind)), '\0');
    Check(EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, kind, nullptr), "make a digest");
    return digest;
}

enum Direction { DECRYPT, ENCRYPT };  // as OpenSSL numbers them

// Returns nullopt if the padding is wrong.
std::optional<std::string> Cipher(Direction direction, std::string_view input, std::string_view key,
                                  std::string_view iv) {
    // OpenSSL gets bare pointers and reads 32 and 16 bytes whatever the real sizes are, so shorter
    // texts must be stopped here.
    if (key.size() != 32 || iv.size() != 16)
        throw ArgumentError("AES needs a key of 32 bytes and an initialisation vector of 16");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    Check(context &&
              EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, Bytes(key), Bytes(iv), direction),
          "start a cipher");
    // Padding adds 1 to 16 bytes: a text of 16 bytes becomes 32, which just fits into 16 + 16.
    std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    int length = 0, rest = 0;
    if (!EVP_CipherUpdate(context.get(), Bytes(output), &length, Bytes(input), Length(input))) return {};
    // Writes the last block behind the `length` bytes that are already there. When decrypting, it
    // fails on wrong padding and on input that is not a whole number of blocks.
    if (!EVP_CipherFinal_ex(context.get(), Bytes(output) + length, &rest)) return {};
    output.resize(static_cast<std::size_t>(length + rest));
    return output;
}

int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}
}  // namespace

std::string ToHex(std::string_view bytes) {
    std::string text;
    // A char may be signed; the cast keeps bytes from 0x80 up positive, so each byte gives two
    // digits.
    for (const char byte : bytes) text += fmt::format("{:02x}", static_cast<unsigned char>(byte));
    return text;
}

// "4f" becomes 4 * 16 + 15 = 79. An odd length or a foreign character gives nullopt, an empty text
// an empty result.
std::optional<std::string> FromHex(std::string_view text) {
    if (text.size() % 2 != 0) return {};
    std::string bytes;
    for (std::size_t i = 0; i < text.size(); i += 2) {
        const int high = HexDigit(text[i]), low = HexDigit(text[i + 1]);
        if (high < 0 || low < 0) return {};
        bytes += static_cast<char>(high * 16 + low);
    }
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    // The extra byte is for the zero that EVP_EncodeBlock writes at the end. Four bytes need (4 +
    // 2) / 3 * 4 = 8 characters, so the buffer has 9 and is cut to 8 afterwards.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    const int length = EVP_EncodeBlock(Bytes(text), Bytes(bytes), Length(bytes));
    text.resize(static_cast<std::size_t>(length));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.empty()) return "";
    // Counts the "=" at the end. The check below also refuses one that stands further ahead.
    const std::size_t padding = text.size() - (text.find_last_not_of('=') + 1);
    if (text.size() % 4 != 0 || padding > 2 || text.find('=') < text.size() - padding) return {};
    std::string bytes(text.size() / 4 * 3, '\0');
    // The decoder skips white space at both ends, which leads to a shorter result.
    if (EVP_DecodeBlock(Bytes(bytes), Bytes(text), Length(text)) != Length(bytes)) return {};
    // The decoder counts padding as zero bytes: "TWE=" yields three bytes, of which the last is
    // dropped to leave "Ma".
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string Md5(std::string_view bytes) { return Digest(bytes, EVP_md5()); }
std::string Sha256(std::string_view bytes) { return Digest(bytes, EVP_sha256()); }

std::string HmacSha256(std::string_view key, std::string_view bytes) {
    std::string digest(32, '\0');
    Check(HMAC(EVP_sha256(), key.data(), Length(key), Bytes(bytes), bytes.size(), Bytes(digest), nullptr),
          "sign a text");
    return digest;
}

std::string DeriveKey(std::string_view passPhrase, std::string_view salt, int iterations,
                      std::size_t length) {
    std::string key(length, '\0');
    Check(PKCS5_PBKDF2_HMAC_SHA1(passPhrase.data(), Length(passPhrase), Bytes(salt), Length(salt), iterations,
                                 static_cast<int>(length), Bytes(key)),
          "derive a key");
    return key;
}

// The result does not contain the iv, so the caller must keep it for DecryptAes. Encryption has no
// padding to find wrong; an empty result means that the library failed.
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view iv) {
    auto cipher = Cipher(ENCRYPT, plain, key, iv);
    Check(cipher.has_value(), "encrypt a text");
    return *std::move(cipher);
}

std::optional<std::string> DecryptAes(std::string_view cipher, std::string_view key, std::string_view iv) {
    return Cipher(DECRYPT, cipher, key, iv);
}

std::string SecureRandomBytes(std::size_t length) {
    std::string bytes(length, '\0');
    // RAND_bytes can also return -1, which would count as true without the comparison.
    Check(RAND_bytes(Bytes(bytes), static_cast<int>(length)) == 1, "draw random bytes");
    return bytes;
}

std::string NewSecureId() { return ToHex(SecureRandomBytes(16)); }
// The padding to 16 digits keeps ids distinct: without it, 1 and 0x23 would give the same text as
// 0x12 and 3.
std::string IdOf(std::uint64_t high, std::uint64_t low) { return fmt::format("{:016x}{:016x}", high, low); }
}  // namespace Engine
