#include "engine/base/Addresses.h"

#include <algorithm>
#include <regex>

namespace Engine {
bool IsLocalhost(const std::string& address) {
    // Only a port or a path may follow the host name: "127.0.0.1@example.com" is another server.
    static const std::regex start(R"(https?://(localhost|127(\.\d{1,3}){3}|\[::1\])(:\d+)?(?=[/?#]|$))",
                                  std::regex::icase);
    return std::regex_search(address, start, std::regex_constants::match_continuous);
}

bool IsOpenableAddress(const std::string& address) {
    const auto isBlankOrControl = [](unsigned char c) { return c <= ' ' || c == 0x7F; };
    if (std::any_of(address.begin(), address.end(), isBlankOrControl)) return false;
    return address.starts_with("https://") || address.starts_with("market://") || IsLocalhost(address);
}
}  // namespace Engine
