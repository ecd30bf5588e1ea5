#pragma once
#include <string>

namespace Engine {
// Whether a web address leads to this very machine. A proxy would look for it on its own one.
bool IsOnThisMachine(const std::string& address);
}  // namespace Engine
