// File format: a random initialisation vector (16 bytes), the entries as AES-encrypted JSON, and an
// HMAC-SHA256 of both (32 bytes). Encryption and signature have separate keys, derived from the key of the
// installation.
#include "packages/zantor/session/EncryptedFile.h"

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
constexpr const char* COPY_SUFFIX = ".copy";
constexpr std::size_t VECTOR_BYTES = 16;
constexpr std::size_t SIGNATURE_BYTES = 32;

std::string CipherKey(const std::string& key) { return Engine::HmacSha256(key, "cipher"); }
std::string Sign(const std::string& key, std::string_view content) {
    return Engine::HmacSha256(Engine::HmacSha256(key, "signature"), content);
}

std::optional<Entries> Open(std::string_view encrypted, const std::string& key) {
    if (encrypted.size() < VECTOR_BYTES + SIGNATURE_BYTES) return {};
    const std::string_view content = encrypted.substr(0, encrypted.size() - SIGNATURE_BYTES);
    const std::string_view signature = encrypted.substr(content.size());
    if (CRYPTO_memcmp(Sign(key, content).data(), signature.data(), SIGNATURE_BYTES) != 0) return {};
    const auto text =
        Engine::DecryptAes(content.substr(VECTOR_BYTES), CipherKey(key), content.substr(0, VECTOR_BYTES));
    Entries entries;
    if (!text || !Engine::FromJson(*text, entries)) return {};
    return entries;
}

std::string KeyOf(const std::filesystem::path& file) {
    return Server::ReadOrCreateKey(file.string() + ".key");
}

// Keep the file: it may still be recoverable, and it holds a guest's only access to the account.
void MoveToBackup(const std::filesystem::path& file) {
    const auto moved = Engine::MoveToBackup(file);
    Log::Warning("EncryptedFile", file.string() + (moved ? " is damaged; moved to a backup file"
                                                         : " is damaged: " + moved.Why()));
}

std::optional<Entries> Read(const std::filesystem::path& file) {
    if (!Engine::FileExists(file)) return {};
    try {
        const auto encrypted = Engine::ReadFile(file);
        if (auto entries = encrypted ? Open(*encrypted, KeyOf(file)) : std::nullopt) return entries;
    } catch (const std::exception&) {
        // Without a readable key, the file counts as damaged.
    }
    MoveToBackup(file);
    return {};
}

Engine::Result<> Write(const std::filesystem::path& file, const Entries& entries) {
    try {
        const std::string key = KeyOf(file);
        const std::string vector = Engine::SecureRandomBytes(VECTOR_BYTES);
        const std::string content =
            vector + Engine::EncryptAes(Engine::ToJson(entries), CipherKey(key), vector);
        return Engine::ReplaceFile(file, content + Sign(key, content), Engine::FileAccess::OWNER_ONLY);
    } catch (const std::exception& error) {
        return Engine::Failure{error.what()};
    }
}
}  // namespace

std::map<std::string, std::string> EncryptedFile::Read() const {
    if (auto entries = ZantorSDK::Read(_file)) return *entries;
    return ZantorSDK::Read(_file.string() + COPY_SUFFIX).value_or(Entries());
}

// Writes one after the other: if the program is killed, the previous or the new entries are complete.
Engine::Result<> EncryptedFile::Write(const std::map<std::string, std::string>& entries) const {
    const auto written = ZantorSDK::Write(_file, entries);
    return written ? ZantorSDK::Write(_file.string() + COPY_SUFFIX, entries) : written;
}
}  // namespace ZantorSDK
