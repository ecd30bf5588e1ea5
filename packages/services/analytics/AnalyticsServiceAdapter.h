// The device's own analytics service.
#pragma once
#include "packages/services/analytics/IAnalyticsAdapter.h"

namespace VelmorGames {
class AnalyticsServiceAdapter : public IAnalyticsAdapter, public AnalyticsNameAttribute {
public:
    AnalyticsServiceAdapter() : AnalyticsNameAttribute{AnalyticsType::AnalyticsService} {}
    Engine::Task<> InitializeAsync() override;  // also completes if the device does not support the service
    void LogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, int value) override;
    void Level(int level) override;
    void Purchased(float amount, const std::string& currency, const std::string& itemType,
                   const std::string& itemId) override;
};
}  // namespace VelmorGames
