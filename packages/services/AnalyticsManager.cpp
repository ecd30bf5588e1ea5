/*
 * Passes the name of an event on to the device's analytics provider and keeps nothing itself.
 */
#include "packages/services/AnalyticsManager.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/AnalyticsProvider.h"

namespace VelmorGames {
void AnalyticsManager::LogEvent(const std::string& eventName) const {
    Engine::App().device.Providers().analytics.Log(eventName);
}
}  // namespace VelmorGames
