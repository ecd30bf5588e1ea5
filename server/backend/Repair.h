#pragma once
#include <string>

namespace Server {
// For a backend that serves a single game: nobody else would repair its file, and the game could never start
// again. If the file is damaged, whoever can still be read whole moves into a new one, and the damaged one stays
// beside it under a name of its own. True if that has happened: then somebody may be missing.
bool RepairIfDamaged(const std::string& file);
}  // namespace Server
