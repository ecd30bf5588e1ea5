/*
 * Hands the lookup and the language choice to the application's Localisation object, so this class
 * holds no text or language itself.
 */
#include "game/texts/LocalizeHelper.h"
#include "engine/core/Application.h"
#include "engine/text/Localisation.h"

namespace Brisel::Helper {
std::string LocalizeHelper::Translate(const std::string& term) {
    return Engine::App().Get<Engine::Localisation>().Translate(term);
}

void LocalizeHelper::SetCurrentLanguage(const std::string& language) {
    Engine::App().Get<Engine::Localisation>().SetLanguage(language);
}
}  // namespace Brisel::Helper
