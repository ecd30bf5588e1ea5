/*
 * Composes the version texts for display and picks the define symbols for each platform, with
 * Development choosing between the normal and the development variant.
 */
#include "packages/services/settings/EasyBuildSettings.h"
#include "engine/base/Format.h"

namespace VelmorGames::EasyBuilder {
std::string EasyBuildSettings::GetDisplayVersion() const { return "Ver " + BundleVersion; }
std::string EasyBuildSettings::GetDisplayBuildVersion() const {
    return Engine::Format("Ver {0} ({1})", BundleVersion, BundleCode);
}

// The reference points into this object and is valid only as long as it.
const std::string& EasyBuildSettings::GetAndroidDefineSymbols() const {
    return Development ? aos.ScriptingDefineSymbolsDev : aos.ScriptingDefineSymbols;
}
const std::string& EasyBuildSettings::GetIosDefineSymbols() const {
    return Development ? ios.ScriptingDefineSymbolsDev : ios.ScriptingDefineSymbols;
}
}  // namespace VelmorGames::EasyBuilder
