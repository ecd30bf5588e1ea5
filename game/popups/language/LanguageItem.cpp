/*
 * Shows one language by its index and hands that index to the popup on a click; Init must run
 * first, as it sets the popup.
 */
#include "game/popups/language/LanguageItem.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/language/LanguagePopupController.h"
#include "game/tables/GameDefine.h"

namespace Brisel {
ENGINE_COMPONENT(LanguageItem)

void LanguageItem::Init(LanguagePopupController& popup, int languageIndex) {
    popupLanguage = &popup;
    index = languageIndex;
    // at() throws if the index has no name in the list.
    textLanguage->SetText(Define::GameDefine::aLanguageName.at(static_cast<std::size_t>(index)));
    nowObj->SetActive(index == Helper::DataHelper::LanguageIndex());
}

void LanguageItem::OnClick_Select() { popupLanguage->SelectLanguage(index); }
}  // namespace Brisel
