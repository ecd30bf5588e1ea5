#include "server/backend/System.h"

#include <chrono>

#include "engine/base/Crypto.h"

namespace Server {
System System::Real() {
    const auto now = [] {
        const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
        return std::chrono::duration_cast<std::chrono::milliseconds>(since1970).count();
    };
    return {now, [](std::size_t bytes) { return Engine::ToHex(Engine::SecureRandomBytes(bytes)); }};
}
}  // namespace Server
