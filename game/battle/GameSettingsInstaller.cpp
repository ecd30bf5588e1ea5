#include "game/battle/GameSettingsInstaller.h"
#include <fmt/format.h>
#include "engine/templates/Fields.h"

namespace Brisel {
std::unique_ptr<GameSettingsInstaller> GameSettingsInstaller::LoadResource(Engine::Resources& resources,
                                                                           const std::string& path) {
    const std::string file = path + ".xml";
    const auto text = resources.ReadFile(file);
    if (!text) return nullptr;
    pugi::xml_document document;
    const auto parsed = document.load_string(text->c_str());
    if (!parsed) throw std::runtime_error(fmt::format("{}: {}", file, parsed.description()));
    Engine::FieldReader reader(resources, file);
    reader.place = file;
    auto settings = std::make_unique<GameSettingsInstaller>();
    Engine::ReadRecord(*settings, document.document_element(), reader);
    return settings;
}
}  // namespace Brisel
