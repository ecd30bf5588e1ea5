// An analytics service. The game selects its services by type. An adapter declares its type by deriving from
// AnalyticsNameAttribute as well; without a type it cannot be selected.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames {
// The first three have no adapter yet.
BOOST_DEFINE_ENUM_CLASS(AnalyticsType, Campaigns, Progression, Installs, AnalyticsService)

struct AnalyticsNameAttribute {
    AnalyticsType Type;
};

class IAnalyticsAdapter {
public:
    virtual ~IAnalyticsAdapter() = default;
    virtual Engine::Task<> InitializeAsync() = 0;
    virtual void LogEvent(const std::string& eventName) = 0;
    virtual void LogEvent(const std::string& eventName, int value) = 0;
    virtual void Level(int level) = 0;
    virtual void Purchased(float amount, const std::string& currency, const std::string& itemType,
                           const std::string& itemId) = 0;
};
}  // namespace VelmorGames
