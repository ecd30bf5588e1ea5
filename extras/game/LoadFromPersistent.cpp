/*
 * Copies a file's text into the result, or returns nullopt when the read gives nothing.
 */
#include "extras/game/LoadFromPersistent.h"
#include "engine/base/Files.h"

namespace MasterData {
std::optional<std::string> LoadFromPersistent::ReadText(const std::string& path) const {
    if (auto text = Engine::ReadFile(path)) return *text;
    return {};
}
}  // namespace MasterData
