#include "packages/services/settings/EasyBuildSettings.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "packages/services/settings/SettingsFile.h"

namespace VelmorGames::EasyBuilder {
std::shared_ptr<const EasyBuildSettings> EasyBuildSettings::Load() {
    return Engine::App().resources.Load<EasyBuildSettings>("Settings/EasyBuildSettings");
}

std::unique_ptr<EasyBuildSettings> EasyBuildSettings::LoadResource(Engine::Resources& resources,
                                                                   const std::string& path) {
    return LoadSettingsFile<EasyBuildSettings>(resources, path);
}

std::string EasyBuildSettings::GetDisplayVersion() const { return "Ver " + BundleVersion; }
std::string EasyBuildSettings::GetDisplayBuildVersion() const {
    return Engine::Format("Ver {0} ({1})", BundleVersion, BundleCode);
}

const std::string& EasyBuildSettings::GetAndroidDefineSymbols() const {
    return Development ? aos.ScriptingDefineSymbolsDev : aos.ScriptingDefineSymbols;
}
const std::string& EasyBuildSettings::GetIosDefineSymbols() const {
    return Development ? ios.ScriptingDefineSymbolsDev : ios.ScriptingDefineSymbols;
}
}  // namespace VelmorGames::EasyBuilder
