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

Engine::Result<std::string> ReadOrMake(const std::filesystem::path& file) {
    if (!Engine::IsThere(file)) Make(file);
    auto key = Engine::ReadFile(file);
    if (key && key->size() != KEY_BYTES) return Engine::Failure{file.string() + " holds no key"};
    return key;
}
}  // namespace

std::string ReadOrMakeKey(const std::filesystem::path& file) {
    auto key = ReadOrMake(file);
    if (!key && Engine::SetAside(file)) key = ReadOrMake(file);
    if (!key) throw std::runtime_error(key.Why());
    return *key;
}
}  // namespace Server
