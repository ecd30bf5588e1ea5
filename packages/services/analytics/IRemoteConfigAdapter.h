// Remote settings of an analytics service. No adapter implements this yet; unused in Brisel.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

namespace VelmorGames {
class IRemoteConfigAdapter {
public:
    virtual ~IRemoteConfigAdapter() = default;
    virtual void InitializeRemoteConfig(const std::map<std::string, std::string>& defaults) = 0;
    virtual void FetchRemoteConfigData(std::function<void(bool)> complete) = 0;
    virtual int GetRemoteConfigIntValue(const std::string& key) = 0;
    virtual std::int64_t GetRemoteConfigLongValue(const std::string& key) = 0;
    virtual double GetRemoteConfigDoubleValue(const std::string& key) = 0;
    virtual std::string GetRemoteConfigStringValue(const std::string& key) = 0;
    virtual bool GetRemoteConfigBoolValue(const std::string& key) = 0;
};
}  // namespace VelmorGames
