// Sends nothing anywhere; a test reads the events among the deeds.
#pragma once
#include "engine/device/providers/AnalyticsProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
class SimulatedAnalytics : public AnalyticsProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    std::string missing;  // what the device lacks; empty: nothing

    void Start(std::function<void(const std::string&)> started) override {
        Answer([this, started = std::move(started)] { started(missing); });
    }
    void SetCollecting(bool) override {}
    void SetSessionTimeout(double) override {}
    void Log(const std::string& event) override { Note(Deed::EVENT, event); }
    void Log(const std::string& event, std::int64_t value) override {
        Note(Deed::EVENT, event + " " + std::to_string(value));
    }
    void LogLevelUp(int level) override { Log("level_up", level); }
};
}  // namespace Engine
