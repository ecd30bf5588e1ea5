#include "packages/utility/DetecteISOCode.h"

#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/device/SystemLocale.h"

namespace VelmorGames::Utility {
namespace {
void Write(const std::string& line) { Engine::App().WriteLog(Engine::LogChannel::Plain, line); }
}  // namespace

std::string DetecteISOCode::GetLanguageCode() {
    const std::string code = Engine::LanguageCode(Engine::App().device.Language());
    Write("Android lang: " + code);
    return code;
}

std::string DetecteISOCode::GetSimCountryCode() {
    const std::string code = Engine::App().device.Country();
    Write("Android U-SIM Country: " + code);
    return Engine::ToLower(code);
}

// The device provides a single country for the network and the locale, so the fallback is unknown as well.
std::string DetecteISOCode::GetCountryCode() {
    const std::string code = GetSimCountryCode();
    if (!code.empty() && code != "--") return code;
    Write("Android Country: ");
    return "";
}
}  // namespace VelmorGames::Utility
