/*
 * Connects the stored parameters to the text system, which asks for each placeholder by name.
 */
#include "extras/game/LocalizeParameterHelper.h"
#include "engine/text/Localisation.h"

namespace Brisel::Helper {
void LocalizeParameterHelper::Initialize() {
    auto& texts = Engine::App().Get<Engine::Localisation>();
    // The callback looks values up when asked, so it needs this object to stay alive.
    texts.SetParameters([this](const std::string& name) { return GetParameterValue(name); });
    texts.Relocalise();
}

std::string LocalizeParameterHelper::GetParameterValue(const std::string& key) const {
    const auto found = _parameterDict.find(key);
    return found == _parameterDict.end() ? "" : found->second;
}
}  // namespace Brisel::Helper
