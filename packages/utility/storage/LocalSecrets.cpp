/*
 * Loads the keys of this installation or generates them, derives the values for encryption from
 * them, and sees that they reach the disk. The constructor takes what Read finds, computes the
 * constant members and starts SaveWithRetry, which calls Save until it succeeds. New keys are in
 * use even while they are not yet saved.
 */
#include "packages/utility/storage/LocalSecrets.h"

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Utility {
namespace {
constexpr int ITERATIONS = 1000;
constexpr std::size_t KEY_LENGTH = 32, VECTOR_LENGTH = 16;

SecretSettings GenerateKeys() {
    using namespace Engine;
    // The values must pass AreComplete, or the saved file would count as damaged at the next
    // start. The 8 random bytes give a salt of 16 hexadecimal digits.
    return {NewSecureId(), NewSecureId(), ToHex(SecureRandomBytes(8)), NewSecureId(), NewSecureId()};
}

std::filesystem::path File() {
    return std::filesystem::path(Engine::App().device.DataFolder()) / LocalSecrets::FILE_NAME;
}

// Returns nullopt if there are no usable keys. A damaged file is moved to a backup file.
std::optional<SecretSettings> Read() {
    if (!Engine::FileExists(File())) return {};
    SecretSettings settings;
    const auto text = Engine::ReadFile(File());
    if (text && Engine::FromJson(*text, settings) && settings.AreComplete()) return settings;
    Log::Warning("LocalSecrets",
                 "secrets.json is damaged: new keys are generated, and encrypted values are lost");
    // If the move fails, the file stays in place and Save will not write over it.
    if (const auto moved = Engine::MoveToBackup(File()); !moved) Log::Error("LocalSecrets", moved.Why());
    return {};
}

std::string Derive(const std::string& passPhrase, const SecretSettings& settings, std::size_t length) {
    // The salt is decoded without a check: it comes either from GenerateKeys or from settings that
    // passed AreComplete.
    return Engine::DeriveKey(passPhrase, *Engine::FromHex(settings.Salt), ITERATIONS, length);
}
}  // namespace

bool SecretSettings::AreComplete() const {
    const auto salt = Engine::FromHex(Salt);
    return NamePassPhrase.size() == 32 && CipherPassPhrase.size() == 32 && salt && salt->size() == 8 &&
           AesKey.size() == 32 && AesIv.size() == 32;
}

LocalSecrets::LocalSecrets() : LocalSecrets(Read()) {}

// Members are initialised in the order of their declaration, so settings must stay declared before
// the values derived from it. The vector is bytes 32 to 47 of a 48-byte derivation.
LocalSecrets::LocalSecrets(const std::optional<SecretSettings>& known)
    : settings(known ? *known : GenerateKeys()),
      nameSalt(Engine::ToBase64(Derive(settings.NamePassPhrase, settings, VECTOR_LENGTH))),
      cipherKey(Derive(settings.CipherPassPhrase, settings, KEY_LENGTH)),
      cipherVector(
          Derive(settings.CipherPassPhrase, settings, KEY_LENGTH + VECTOR_LENGTH).substr(KEY_LENGTH)),
      _isSaved(known.has_value()) {
    SaveWithRetry().Forget();
}

Engine::Task<> LocalSecrets::SaveWithRetry() {
    while (!Save()) co_await Engine::Delay(1, Engine::Clock::Real);
}

bool LocalSecrets::Save() {
    if (_isSaved || Engine::FileExists(File())) return _isSaved;  // never overwrites a damaged file
    const auto saved = Engine::ReplaceFile(File(), Engine::ToJson(settings), Engine::FileAccess::OWNER_ONLY);
    _isSaved = static_cast<bool>(saved);
    // SaveWithRetry comes back every second, so only the first failure is logged.
    if (!saved && !std::exchange(_hasLoggedError, true)) Log::Error("LocalSecrets", saved.Why());
    return _isSaved;
}
}  // namespace VelmorGames::Utility
