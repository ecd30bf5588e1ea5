// Web addresses.
#pragma once
#include <string>

namespace Engine {
// Returns true for a web address on this machine. Such a request must bypass a proxy, which would look for the
// address on its own machine.
bool IsLocalhost(const std::string& address);
// Returns true if the game may open the address in the browser: https and store pages, and http only on this
// machine.
bool IsOpenableAddress(const std::string& address);
}  // namespace Engine
