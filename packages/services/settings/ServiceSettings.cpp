/*
 * Loads the service settings, either through the resources of the running app or directly from a
 * JSON file.
 */
#include "packages/services/settings/ServiceSettings.h"
#include "engine/core/Application.h"
#include "packages/services/settings/SettingsFile.h"

namespace VelmorGames::Service {
std::shared_ptr<const ServiceSettings> ServiceSettings::Load() {
    return Engine::App().resources.Load<ServiceSettings>(std::string("Settings/") + AssetName);
}

// The path comes without ".json". A missing file gives null, while unreadable JSON throws.
std::unique_ptr<ServiceSettings> ServiceSettings::LoadResource(Engine::Resources& resources,
                                                               const std::string& path) {
    return LoadSettingsFile<ServiceSettings>(resources, path);
}
}  // namespace VelmorGames::Service
