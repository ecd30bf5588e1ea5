// Hands the names of events to the analytics service of the device.
#pragma once
#include <string>

namespace VelmorGames {
enum class AnalyticsType { Facebook, GameAnalytics, Adjust, Firebase };

class AnalyticsManager {
public:
    void LogEvent(const std::string& eventName) const;
};
}  // namespace VelmorGames
