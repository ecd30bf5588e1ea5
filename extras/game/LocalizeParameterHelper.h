// Values of the placeholders "{name}" in translated texts.
#pragma once
#include <string>
#include <unordered_map>
#include "packages/utility/Singleton.h"

namespace Brisel::Helper {
class LocalizeParameterHelper : public VelmorGames::Utility::Singleton<LocalizeParameterHelper> {
public:
    void Initialize();  // call after each change of a parameter, to refresh all texts
    void SetParam(const std::string& key, const std::string& value) { _parameterDict[key] = value; }
    void SetParam(const std::string& key, int value) { SetParam(key, std::to_string(value)); }
    std::string GetParameterValue(const std::string& key) const;  // empty if there is none

private:
    std::unordered_map<std::string, std::string> _parameterDict;
};
}  // namespace Brisel::Helper
