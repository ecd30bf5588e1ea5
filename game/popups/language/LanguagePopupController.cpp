/*
 * Gives the items their positions as language indexes; a click on one stores its index, switches
 * the language and closes the popup. Choosing the current language again runs the same steps,
 * didSelect included.
 */
#include "game/popups/language/LanguagePopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/language/LanguageItem.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Helper::DataHelper;
ENGINE_COMPONENT(LanguagePopupController)

void LanguagePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    didSelect = parameters.GetValueOrDefault("didSelect", std::function<void()>(), parameters.NO_WARNING);
    // The position links three lists: items[2] shows aLanguageName[2] and selects aLanguage[2].
    for (std::size_t i = 0; i < items.size(); ++i) items[i]->Init(*this, static_cast<int>(i));
}

void LanguagePopupController::SelectLanguage(int index) {
    // Must come before SetLanguage, which reads the index back from DataHelper.
    DataHelper::SetLanguageIndex(index);
    SetLanguage();
    OnClickClose();
}

void LanguagePopupController::SetLanguage() {
    const char* name =
        Define::GameDefine::aLanguage.at(static_cast<std::size_t>(DataHelper::LanguageIndex()));
    Helper::LocalizeHelper::SetCurrentLanguage(name);
    Log::Verbose("LanguagePopupController", "SetLanguage strLang: {0}", name);
    if (didSelect) didSelect();
}
}  // namespace Brisel
