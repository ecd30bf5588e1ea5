#include "engine/base/Addresses.h"

#include <regex>

namespace Engine {
bool IsLocalhost(const std::string& address) {
    static const std::regex form(R"(https?://(localhost|127(\.\d{1,3}){3}|\[::1\])(:\d+)?([/?#].*)?)",
                                 std::regex::icase);
    return std::regex_match(address, form);
}
}  // namespace Engine
