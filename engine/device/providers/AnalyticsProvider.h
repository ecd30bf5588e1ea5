// Counts what players do, by names of events.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace Engine {
class AnalyticsProvider {
public:
    virtual ~AnalyticsProvider() = default;
    // Tells on any thread what is missing on this device; nothing, if it can be used.
    virtual void Start(std::function<void(const std::string& missing)> started) = 0;
    virtual void SetCollecting(bool collecting) = 0;
    virtual void SetSessionTimeout(double seconds) = 0;
    virtual void Log(const std::string& event) = 0;
    virtual void Log(const std::string& event, std::int64_t value) = 0;
    virtual void LogLevelUp(int level) = 0;
};
}  // namespace Engine
