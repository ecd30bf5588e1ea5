#pragma once
#include <string>

namespace Engine {
// Returns true for a web address on this machine (localhost). Such a request must bypass a proxy, which would
// look for the address on its own machine.
bool IsLocalhost(const std::string& address);
}  // namespace Engine
