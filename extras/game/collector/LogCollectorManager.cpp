/*
 * Reads the collector's account from a JSON file when the component is created; a file that cannot
 * be parsed only causes a warning.
 */
#include "extras/game/collector/LogCollectorManager.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace Brisel::Helper {
ENGINE_COMPONENT(LogCollectorManager)

void LogCollectorManager::OnCreate() {
    const auto file = std::filesystem::path(Engine::App().device.DataFolder()) / "log-collector.json";
    const auto text = Engine::ReadFile(file);
    // The account then stays empty, which LogCollectorHelper reports as missing settings.
    if (!text) return;
    if (const auto read = Engine::FromJson(*text, account); !read)
        Log::Warning("LogCollectorManager", "log-collector.json cannot be read: " + read.Why());
}
}  // namespace Brisel::Helper
