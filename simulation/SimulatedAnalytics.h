// Sends nothing. Tests can read the recorded events.
#pragma once
#include "engine/device/providers/AnalyticsProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedAnalytics : public AnalyticsProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    std::string missing;  // what the device is said to lack; empty: nothing
    bool isCollecting = false;
    double sessionTimeout = 0;

    void Start(std::function<void(const std::string&)> started) override {
        CallBackLater("Start", {0.1, 0.4}, [this, started = std::move(started)] { started(missing); });
    }
    void SetCollecting(bool collecting) override { isCollecting = collecting; }
    void SetSessionTimeout(double seconds) override { sessionTimeout = seconds; }
    void Log(const std::string& event) override { Note(RecordedCall::EVENT, event); }
    void Log(const std::string& event, std::int64_t value) override {
        Note(RecordedCall::EVENT, event + " " + std::to_string(value));
    }
    void LogLevelUp(int level) override { Log("level_up", level); }
};
}  // namespace Engine
