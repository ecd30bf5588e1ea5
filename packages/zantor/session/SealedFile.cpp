// File format: a random initialisation vector (16 bytes), the entries as AES-encrypted JSON, and an
// HMAC-SHA256 of both (32 bytes). Encryption and signature have separate keys, derived from the key of the
// installation.
#include "packages/zantor/session/SealedFile.h"

#include <openssl/crypto.h>

#include <exception>
#include <optional>
#include <string_view>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "packages/logging/Log.h"
#include "server/keys/KeyFile.h"

namespace ZantorSDK {
namespace {
using Entries = std::map<std::string, std::string>;
constexpr const char* COPY = ".copy";  // suffix of the second copy
constexpr std::size_t VECTOR = 16;
constexpr std::size_t SIGNATURE = 32;

std::string CipherKey(const std::string& key) { return Engine::HmacSha256(key, "cipher"); }
std::string Sign(const std::string& key, std::string_view content) {
    return Engine::HmacSha256(Engine::HmacSha256(key, "signature"), content);
}

std::optional<Entries> Open(std::string_view sealed, const std::string& key) {
    if (sealed.size() < VECTOR + SIGNATURE) return {};
    const std::string_view content = sealed.substr(0, sealed.size() - SIGNATURE);
    const std::string_view signature = sealed.substr(content.size());
    if (CRYPTO_memcmp(Sign(key, content).data(), signature.data(), SIGNATURE) != 0) return {};
    const auto text = Engine::DecryptAes(content.substr(VECTOR), CipherKey(key), content.substr(0, VECTOR));
    Entries entries;
    if (!text || !Engine::FromJson(*text, entries)) return {};
    return entries;
}

std::string KeyOf(const std::filesystem::path& file) { return Server::ReadOrMakeKey(file.string() + ".key"); }

// Keep the file: it may still be recoverable, and it holds a guest's only access to the account.
void PutAside(const std::filesystem::path& file) {
    const auto moved = Engine::SetAside(file);
    Log::Warning("SealedFile",
                 file.string() + (moved ? " is damaged and set aside" : " is damaged: " + moved.Why()));
}

std::optional<Entries> Read(const std::filesystem::path& file) {
    if (!Engine::IsThere(file)) return {};
    try {
        const auto sealed = Engine::ReadFile(file);
        if (auto entries = sealed ? Open(*sealed, KeyOf(file)) : std::nullopt) return entries;
    } catch (const std::exception&) {
        // Without a readable key, the file counts as damaged.
    }
    PutAside(file);
    return {};
}

Engine::Result<> Write(const std::filesystem::path& file, const Entries& entries) {
    try {
        const std::string key = KeyOf(file);
        const std::string vector = Engine::SecureRandomBytes(VECTOR);
        const std::string content =
            vector + Engine::EncryptAes(Engine::ToJson(entries), CipherKey(key), vector);
        return Engine::ReplaceFile(file, content + Sign(key, content), Engine::FileAccess::OWNER_ONLY);
    } catch (const std::exception& error) {
        return Engine::Failure{error.what()};
    }
}
}  // namespace

std::map<std::string, std::string> SealedFile::Read() const {
    if (auto entries = ZantorSDK::Read(_file)) return *entries;
    return ZantorSDK::Read(_file.string() + COPY).value_or(Entries());
}

// Writes one after the other: if the program is killed, the previous or the new entries are complete.
Engine::Result<> SealedFile::Write(const std::map<std::string, std::string>& entries) const {
    const auto written = ZantorSDK::Write(_file, entries);
    return written ? ZantorSDK::Write(_file.string() + COPY, entries) : written;
}
}  // namespace ZantorSDK
