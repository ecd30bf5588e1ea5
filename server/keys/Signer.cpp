/*
 * Appends an HMAC-SHA256 in hexadecimal digits to a text, and checks it by computing it again with
 * the same key. Sign and Verify share Signature and the separator, so a change to either one makes
 * texts signed earlier invalid.
 */
#include "server/keys/Signer.h"

#include <openssl/crypto.h>

#include <utility>

#include "engine/base/Crypto.h"

namespace Server {
namespace {
constexpr char SEPARATOR = '.';
}

Signer::Signer(std::string key) : _key(std::move(key)) {}

std::string Signer::Sign(std::string_view text) const {
    return std::string(text) + SEPARATOR + Signature(text);
}

std::optional<std::string> Signer::Verify(std::string_view signedText) const {
    // The last separator counts, because the text may contain dots but the hexadecimal signature
    // cannot: "a.b.<digits>" gives back "a.b".
    const std::size_t end = signedText.rfind(SEPARATOR);
    if (end == std::string_view::npos) return std::nullopt;
    const std::string_view text = signedText.substr(0, end);
    const std::string_view given = signedText.substr(end + 1);
    const std::string expected = Signature(text);
    // Compares in constant time, so that the duration reveals nothing about the correct signature.
    if (given.size() != expected.size()) return std::nullopt;
    if (CRYPTO_memcmp(given.data(), expected.data(), given.size()) != 0) return std::nullopt;
    return std::string(text);
}

std::string Signer::Signature(std::string_view text) const {
    return Engine::ToHex(Engine::HmacSha256(_key, text));
}
}  // namespace Server
