#include "server/backend/World.h"

#include <chrono>

#include "server/keys/Secrets.h"

namespace Server {
World World::Real() {
    const auto now = [] {
        const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
        return std::chrono::duration_cast<std::chrono::milliseconds>(since1970).count();
    };
    return {now, RandomText};
}
}  // namespace Server
