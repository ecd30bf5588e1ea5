#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace Server {
// Where the backend takes the time and its random texts from. A simulated game gives it its own clock and
// draws.
struct World {
    std::function<std::int64_t()> now;                   // milliseconds since 1970
    std::function<std::string(std::size_t)> randomText;  // so many random bytes in hexadecimal digits

    static World Real();
};
}  // namespace Server
