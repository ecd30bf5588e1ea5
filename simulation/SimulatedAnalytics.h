// Sends nothing. Tests can read the recorded events.
#pragma once
#include "engine/device/providers/AnalyticsProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
// Turns each event into one line of text and records it with Note. Only the start calls back,
// after a short delay, as a real provider would.
class SimulatedAnalytics : public AnalyticsProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;

    void Start(std::function<void(const std::string&)> started) override {
        CallBackLater("Start", {0.1, 0.4}, [started = std::move(started)] { started(""); });
    }
    void SetCollecting(bool) override {}
    void SetSessionTimeout(double) override {}
    void Log(const std::string& event) override { Note(RecordedCall::EVENT, event); }
    void Log(const std::string& event, std::int64_t value) override {
        // Name and value are joined by a space: LogLevelUp(5) records "level_up 5".
        Note(RecordedCall::EVENT, event + " " + std::to_string(value));
    }
    void LogLevelUp(int level) override { Log("level_up", level); }
};
}  // namespace Engine
