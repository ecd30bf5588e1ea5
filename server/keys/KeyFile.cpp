#include "server/keys/KeyFile.h"

#include <stdexcept>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"

namespace Server {
namespace {
void Make(const std::filesystem::path& file) {
    const std::filesystem::path draft = file.string() + "." + Engine::NewSecureId();
    const auto written =
        Engine::ReplaceFile(draft, Engine::SecureRandomBytes(KEY_BYTES), Engine::FileAccess::OWNER_ONLY);
    if (!written) throw std::runtime_error(written.Why());
    // A link, unlike a move, never replaces the key that another program has put there meanwhile.
    std::error_code ignored;
    std::filesystem::create_hard_link(draft, file, ignored);
    std::filesystem::remove(draft);
}
}  // namespace

std::string ReadOrMakeKey(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) Make(file);
    const auto key = Engine::ReadFile(file);
    if (!key) throw std::runtime_error(key.Why());
    if (key->size() != KEY_BYTES) throw std::runtime_error(file.string() + " holds no key");
    return *key;
}
}  // namespace Server
