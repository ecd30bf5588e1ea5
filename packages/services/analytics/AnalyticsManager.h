// Forwards each event to every analytics service that the game uses.
#pragma once
#include <memory>
#include <vector>
#include "packages/services/analytics/IAnalyticsAdapter.h"

namespace VelmorGames {
class IRemoteConfigAdapter;

class AnalyticsManager {
public:
    void AddAnalytics(const std::vector<AnalyticsType>& types);
    static std::unique_ptr<IAnalyticsAdapter> CreateAdapter(AnalyticsType type);  // null if there is none
    // Initialises the adapters of the given types, one after the other.
    Engine::Task<bool> InitializeAsync(std::vector<AnalyticsType> types);

    void LogEvent(const std::string& eventName) const;

    // ---- unused in Brisel
    Engine::Task<> InitializeAsync();  // all adapters
    void LogEvent(const std::string& eventName, int value) const;
    void Level(int level) const;
    void Purchased(float amount, const std::string& currency, const std::string& itemType,
                   const std::string& itemId) const;
    IRemoteConfigAdapter* GetRemoteConfig(AnalyticsType remoteConfig) const;  // null if the service has none

private:
    std::vector<std::unique_ptr<IAnalyticsAdapter>> _adapters;
};
}  // namespace VelmorGames
