// A service that counts named events, to analyse how the game is played.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace Engine {
class AnalyticsProvider {
public:
    virtual ~AnalyticsProvider() = default;
    // The callback runs on any thread. `missing` names what the device lacks; empty: nothing.
    virtual void Start(std::function<void(const std::string& missing)> started) = 0;
    virtual void SetCollecting(bool collecting) = 0;
    virtual void SetSessionTimeout(double seconds) = 0;
    virtual void Log(const std::string& event) = 0;
    virtual void Log(const std::string& event, std::int64_t value) = 0;
    virtual void LogLevelUp(int level) = 0;
};
}  // namespace Engine
