#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace Server {
// The backend's sources of time and random texts. A simulated game provides its own.
struct System {
    std::function<std::int64_t()> now;                   // milliseconds since 1970
    std::function<std::string(std::size_t)> randomText;  // from that many random bytes, as hexadecimal digits

    static System Real();
};
}  // namespace Server
