/*
 * Connects the analytics interface to the device's provider. InitializeAsync turns the provider's
 * start callback into a task, and the event methods forward their arguments directly. The class
 * adds no state of its own beyond its type.
 */
#include "packages/services/analytics/AnalyticsServiceAdapter.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/AnalyticsProvider.h"
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames {
namespace {
constexpr auto CATEGORY = "AnalyticsServiceAdapter";
constexpr double SESSION_TIMEOUT = 30 * 60;  // seconds of inactivity
Engine::AnalyticsProvider& Service() { return Engine::App().device.Providers().analytics; }
}  // namespace

Engine::Task<> AnalyticsServiceAdapter::InitializeAsync() {
    // Shared with the callback, which may run after this method has returned.
    const auto started = std::make_shared<Engine::CompletionSource<>>();
    Service().Start(ServiceCallbacks::Once<const std::string&>([started](const std::string& missing) {
        // The reply names what the device lacks; an empty one means success. Collecting and the
        // session timeout are set up only in that case.
        if (missing.empty()) {
            Log::Info(CATEGORY, "Initialization complete.");
            Service().SetCollecting(true);
            Service().SetSessionTimeout(SESSION_TIMEOUT);
        } else {
            Log::Info(CATEGORY, "Analytics are disabled; the device lacks {0}", missing);
        }
        // Set in both branches, otherwise a device without the service would leave the awaiting
        // caller stuck.
        started->SetResult();
    }));
    return started->GetTask();
}

void AnalyticsServiceAdapter::LogEvent(const std::string& eventName) { Service().Log(eventName); }
void AnalyticsServiceAdapter::LogEvent(const std::string& eventName, int value) {
    Service().Log(eventName, value);
}
void AnalyticsServiceAdapter::Level(int level) { Service().LogLevelUp(level); }

// Ignores its arguments and sends nothing, so that a purchase is not counted twice.
void AnalyticsServiceAdapter::Purchased(float, const std::string&, const std::string&, const std::string&) {
    Log::Info(CATEGORY, "The service records purchases by itself");
}
}  // namespace VelmorGames
