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

SecretSettings DrawNew() {
    using namespace Engine;
    return {NewSecureId(), NewSecureId(), ToHex(SecureRandomBytes(8)), NewSecureId(), NewSecureId()};
}

SecretSettings ReadOrDraw() {
    const std::filesystem::path file =
        std::filesystem::path(Engine::App().device.DataFolder()) / LocalSecrets::FILE_NAME;
    SecretSettings settings;
    const auto text = Engine::ReadFile(file);
    if (text && Engine::FromJson(*text, settings) && settings.AreComplete()) return settings;
    if (text)
        Log::Warning("LocalSecrets", "The keys of this installation are damaged: stored values are lost");
    settings = DrawNew();
    const auto saved = Engine::ReplaceFile(file, Engine::ToJson(settings), Engine::FileAccess::OWNER_ONLY);
    if (!saved) Log::Error("LocalSecrets", saved.Why());
    return settings;
}

std::string Derive(const std::string& passPhrase, const SecretSettings& settings, std::size_t length) {
    return Engine::DeriveKey(passPhrase, *Engine::FromHex(settings.Salt), ITERATIONS, length);
}
}  // namespace

bool SecretSettings::AreComplete() const {
    const auto salt = Engine::FromHex(Salt);
    return NamePassPhrase.size() == 32 && CipherPassPhrase.size() == 32 && salt && salt->size() == 8 &&
           AesKey.size() == 32 && AesIv.size() == 32;
}

LocalSecrets::LocalSecrets()
    : settings(ReadOrDraw()),
      nameSalt(Engine::ToBase64(Derive(settings.NamePassPhrase, settings, VECTOR_LENGTH))),
      cipherKey(Derive(settings.CipherPassPhrase, settings, KEY_LENGTH)),
      cipherVector(
          Derive(settings.CipherPassPhrase, settings, KEY_LENGTH + VECTOR_LENGTH).substr(KEY_LENGTH)) {}
}  // namespace VelmorGames::Utility
