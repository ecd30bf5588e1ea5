/*
 * Reads a settings record from an XML file into a new object that the caller owns. The path is
 * given without its extension, and the result is null if the file yields no text.
 */
#include "game/battle/GameSettingsInstaller.h"
#include "engine/templates/Fields.h"

namespace Brisel {
std::unique_ptr<GameSettingsInstaller> GameSettingsInstaller::LoadResource(Engine::Resources& resources,
                                                                           const std::string& path) {
    const std::string file = path + ".xml";
    const auto text = resources.ReadFile(file);
    if (!text) return nullptr;
    Engine::FieldReader reader(resources, file);
    auto settings = std::make_unique<GameSettingsInstaller>();
    Engine::ReadRecord(*settings, reader.Open(*text), reader);
    return settings;
}
}  // namespace Brisel
