#include "server/keys/KeyFile.h"

#include <stdexcept>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "server/keys/FolderLock.h"

namespace Server {
std::string ReadOrCreateKey(const std::filesystem::path& file) {
    constexpr std::size_t KEY_BYTES = 32;
    const FolderLock lock(file.parent_path());
    if (!Engine::FileExists(file)) {
        const auto written =
            Engine::ReplaceFile(file, Engine::SecureRandomBytes(KEY_BYTES), Engine::FileAccess::OWNER_ONLY);
        if (!written) throw std::runtime_error(written.Why());
    }
    const auto key = Engine::ReadFile(file);
    if (!key) throw std::runtime_error(key.Why());
    return *key;
}
}  // namespace Server
