#pragma once
#include <string>

namespace Server {
// For a backend that serves a single game, which could never start again without a repair. If the file is
// damaged, copies all players that are completely readable into a new one, and moves the damaged one to a
// backup file. Returns true if it did so: then players may be missing.
bool RepairIfDamaged(const std::string& file);
}  // namespace Server
