#include "server/keys/KeyFile.h"

#include <stdexcept>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "server/keys/FolderLock.h"

namespace Server {
namespace {
Engine::Result<std::string> Read(const std::filesystem::path& file) {
    auto key = Engine::ReadFile(file);
    if (key && key->size() != KEY_BYTES)
        return Engine::Failure{file.string() + " does not contain a valid key"};
    return key;
}

void Require(const Engine::Result<>& done) {
    if (!done) throw std::runtime_error(done.Why());
}
}  // namespace

std::string ReadOrCreateKey(const std::filesystem::path& file) {
    if (const auto known = Read(file)) return *known;
    std::error_code ignored;
    std::filesystem::create_directories(file.parent_path(), ignored);
    const FolderLock lock(file.parent_path());
    auto key = Read(file);  // another program may have created it meanwhile
    if (key) return *key;
    if (Engine::FileExists(file)) Require(Engine::MoveToBackup(file));
    Require(Engine::ReplaceFile(file, Engine::SecureRandomBytes(KEY_BYTES), Engine::FileAccess::OWNER_ONLY));
    key = Read(file);
    if (!key) throw std::runtime_error(key.Why());
    return *key;
}
}  // namespace Server
