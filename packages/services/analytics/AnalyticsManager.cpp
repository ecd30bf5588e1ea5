/*
 * Owns the analytics adapters and passes each event to them in the order in which they were added.
 * AddAnalytics creates the adapters and has to run first, since both forms of InitializeAsync work
 * on the existing list. Selection by type relies on the attribute that an adapter carries as a
 * second base class. With an empty list, events are dropped silently.
 */
#include "packages/services/analytics/AnalyticsManager.h"
#include <boost/core/demangle.hpp>
#include "packages/logging/Log.h"
#include "packages/services/analytics/AnalyticsServiceAdapter.h"
#include "packages/services/analytics/IRemoteConfigAdapter.h"

namespace VelmorGames {
using Engine::Format;

namespace {
constexpr auto CATEGORY = "AnalyticsManager";

// Casts sideways from one base class of the adapter to another; gives null if the adapter does not
// derive from the attribute.
const AnalyticsNameAttribute* NameOf(const IAnalyticsAdapter& adapter) {
    return dynamic_cast<const AnalyticsNameAttribute*>(&adapter);
}

std::string ClassNameOf(const IAnalyticsAdapter& adapter) {
    // Applied to a reference to a polymorphic class, typeid gives the adapter's actual class, not
    // the interface.
    const std::string full = boost::core::demangle(typeid(adapter).name());
    // "VelmorGames::AnalyticsServiceAdapter" becomes "AnalyticsServiceAdapter". Without a colon,
    // npos + 1 wraps to 0 and the whole name is kept.
    return full.substr(full.rfind(':') + 1);
}
}  // namespace

void AnalyticsManager::AddAnalytics(const std::vector<AnalyticsType>& types) {
    // Unsupported types are left out. Duplicates are not filtered: a type given twice gets two
    // adapters, and each event then goes out twice.
    for (const AnalyticsType type : types)
        if (auto adapter = CreateAdapter(type)) _adapters.push_back(std::move(adapter));
}

std::unique_ptr<IAnalyticsAdapter> AnalyticsManager::CreateAdapter(AnalyticsType type) {
    Log::Info(CATEGORY, "Create Analytics : {0}", type);
    if (type == AnalyticsType::AnalyticsService) return std::make_unique<AnalyticsServiceAdapter>();
    Log::Warning(CATEGORY, Format("{0} is not supported!", type));
    return nullptr;
}

Engine::Task<bool> AnalyticsManager::InitializeAsync(std::vector<AnalyticsType> types) {
    // AddAnalytics must not run while this loop is suspended, because a growing vector invalidates
    // its iterators.
    for (const auto& adapter : _adapters) {
        const AnalyticsNameAttribute* name = NameOf(*adapter);
        if (!name || std::find(types.begin(), types.end(), name->Type) == types.end()) continue;
        Log::Info(CATEGORY, "{0} Initializing...", ClassNameOf(*adapter));
        co_await adapter->InitializeAsync();
    }
    // True even if no adapter matched.
    co_return true;
}

Engine::Task<> AnalyticsManager::InitializeAsync() {
    for (const auto& adapter : _adapters) co_await adapter->InitializeAsync();
}

void AnalyticsManager::LogEvent(const std::string& eventName) const {
    for (const auto& adapter : _adapters) adapter->LogEvent(eventName);
}
void AnalyticsManager::LogEvent(const std::string& eventName, int value) const {
    for (const auto& adapter : _adapters) adapter->LogEvent(eventName, value);
}
void AnalyticsManager::Level(int level) const {
    for (const auto& adapter : _adapters) adapter->Level(level);
}
void AnalyticsManager::Purchased(float amount, const std::string& currency, const std::string& itemType,
                                 const std::string& itemId) const {
    for (const auto& adapter : _adapters) adapter->Purchased(amount, currency, itemType, itemId);
}

IRemoteConfigAdapter* AnalyticsManager::GetRemoteConfig(AnalyticsType remoteConfig) const {
    // The first adapter of the type decides. The manager keeps ownership of the result.
    for (const auto& adapter : _adapters)
        if (const auto* name = NameOf(*adapter); name && name->Type == remoteConfig)
            return dynamic_cast<IRemoteConfigAdapter*>(adapter.get());
    return nullptr;
}
}  // namespace VelmorGames
