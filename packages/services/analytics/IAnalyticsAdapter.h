// One service that counts events. Which of them the game uses it says by type; an adapter declares its own by
// deriving from AnalyticsNameAttribute, too. One that declares none is never started.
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
