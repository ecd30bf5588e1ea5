/*
 * Keeps the tick of one consent document and reports each click on it to the popup. Init ties the
 * cell to its popup and takes the title from its index. A click on the checkbox flips the flag,
 * redraws the mark and has the popup work out its OK button again from all its cells.
 */
#include "game/boot/popups/AgreeCell.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/popups/AgreePopupController.h"
#include "game/player/DataHelper.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/web/ServerHelper.h"

namespace Brisel {
using namespace Define::GameDefine;
using Helper::DataHelper;
using Helper::LocalizeHelper;
ENGINE_COMPONENT(AgreeCell)

void AgreeCell::Init(AgreePopupController& popupController, int agreeType) {
    constexpr const char* TERMS[] = {"Terms_Of_Service", "Privacy_Policy"};
    _popupController = &popupController;
    _agreeType = static_cast<AgreeType>(agreeType);
    _isCheck = false;
    SetCheckInfo();
    // An index outside TERMS, such as 2, gives an empty title instead of a read past the array.
    const bool isKnown = agreeType >= 0 && agreeType < std::ssize(TERMS);
    textInfo->SetText(isKnown ? LocalizeHelper::FromPopup(TERMS[agreeType]) : "");
}

void AgreeCell::SetCheckInfo() { checkObj->SetActive(_isCheck); }

void AgreeCell::OnClick_Check() {
    _isCheck = !_isCheck;
    SetCheckInfo();
    _popupController->SetStatusButtonOk();
}

void AgreeCell::OnClick_View() { VelmorGames::ServerHelper::OpenPage(Document()); }

std::string AgreeCell::Document() const {
    // Korean is tested first, then Japanese; any other language gets the general page.
    const auto localised = [](const char* general, const char* korean, const char* japanese) {
        return DataHelper::IsKorean() ? korean : DataHelper::IsJapanese() ? japanese : general;
    };
    if (_agreeType == AgreeType::TermsOfService)
        return localised(TERMS_OF_SERVICE, TERMS_OF_SERVICE_KR, TERMS_OF_SERVICE_JP);
    return localised(PRIVACY_POLICY, PRIVACY_POLICY_KR, PRIVACY_POLICY_JP);
}
}  // namespace Brisel
