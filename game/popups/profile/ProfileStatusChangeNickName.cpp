/*
 * Runs a name change from the input to the payment. OnClick_Change checks the text on the device,
 * asks the backend, and only after a positive reply charges the player and refreshes the name
 * where it is shown. isRequestPending is set while a request runs and blocks a second one.
 * ShowPrice derives the price display and the button's state from the player's data and this flag,
 * so it has to run again after either changes.
 */
#include "game/popups/profile/ProfileStatusChangeNickName.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/profile/ProfileInfo.h"
#include "game/popups/profile/ProfilePopupController.h"
#include "game/run/SaveCheck.h"
#include "game/tables/Constants.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using Engine::Task;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using MasterData::CurrencyType;
using MasterData::Constants::CHANGE_NICKNAME_COST;
ENGINE_COMPONENT(ProfileStatusChangeNickName)

void ProfileStatusChangeNickName::Init(ProfilePopupController& controller) {
    popupController = &controller;
    textInfo->SetText(Engine::Format(LocalizeHelper::FromPopup("Profile_Change_NickName_Info"),
                                     MIN_NAME_LENGTH, MAX_NAME_LENGTH));
    textCost->SetText(KX_Util::GetThousandCommaText(CHANGE_NICKNAME_COST));
    std::string words = KX_Util::ReadTextFile(invalidTextAsset);
    // Lines may end in CR LF; a CR left on a word would keep it from matching a name.
    std::erase(words, '\r');
    // Init runs each time the popup is pushed, so the words of the last time must go first.
    invalidTextList.clear();
    // An empty word would be found in every name and so reject them all.
    for (const std::string_view word : Engine::Split(words, '\n'))
        if (!word.empty()) invalidTextList.emplace_back(word);
    SetActive(false);
}

// Hides the panel through opacity and touches. Showing it resets the input to the current name,
// which drops an unfinished edit.
void ProfileStatusChangeNickName::SetActive(bool active) {
    auto& group = Owner().Need<Engine::CanvasGroup>();
    group.opacity = active ? 1 : 0;
    group.takesTouches = active;
    if (!active) return nicknameInputField->Deselect();
    nicknameInputField->SetText(DataHelper::AuthenticationRepository().Nickname());
    nicknameInputField->Select();
    ShowPrice();
}

// With a NameEditCount of 0 the button works even without enough coins; from 1 on the player needs
// CHANGE_NICKNAME_COST. A pending request disables it in both cases.
void ProfileStatusChangeNickName::ShowPrice() {
    isFreeChange = playerViewModel->playerData.NameEditCount == 0;
    isEnoughCurrency = playerViewModel->IsEnoughCurrency(CurrencyType::Coin, CHANGE_NICKNAME_COST);
    freeObj->SetActive(isFreeChange);
    costObj->SetActive(!isFreeChange);
    textCost->SetColor(isEnoughCurrency ? priceEnableColor : priceDisableColor);
    btnChange->SetInteractable(!isRequestPending && (isFreeChange || isEnoughCurrency));
}

// The backend decides whether the name is available, so the price is charged afterwards. The popup may be
// closed by then; then only the ProfileInfo that opened it is updated.
void ProfileStatusChangeNickName::OnClick_Change() {
    const std::string name = nicknameInputField->GetText();
    if (isRequestPending || CheckInvalidInputNickName(name)) return;
    // Set before ShowPrice, which disables the button because of it.
    isRequestPending = true;
    ShowPrice();
    // isFree keeps the terms shown at the click, since ShowPrice may renew isFreeChange during the
    // wait.
    Engine::App().Run([panel = Engine::Ref(this), opener = popupController->Opener(),
                       &player = *playerViewModel, name, isFree = isFreeChange]() -> Task<> {
        // Created before the wait, to tell afterwards whether the same load of the save is still
        // in use; if not, nothing is charged.
        const Helper::SaveCheck check;
        const bool isChanged = co_await ZantorSDK::ZantorClient::ChangeNicknameAsync(name);
        if (isChanged && check.IsSameLoad()) player.PayNameChange(isFree);
        if (isChanged && opener) opener->RefreshInfo();
        if (panel) panel->OnReply(isChanged);
    });
}

void ProfileStatusChangeNickName::OnReply(bool isChanged) {
    // Cleared before ShowPrice below, or the button would stay disabled.
    isRequestPending = false;
    if (isChanged) popupController->RefreshName();
    popupController->SetToast(
        LocalizeHelper::FromPopup(isChanged ? "ProfilePopup_Changed" : "Duplicate_Name"));
    ShowPrice();
}

void ProfileStatusChangeNickName::OnClick_Close() { popupController->CommonClose(); }

void ProfileStatusChangeNickName::OnClick_CheatResetEditCount() {
    if (!DataHelper::IsCheat()) return;
    playerViewModel->ResetNameEditCount();
    SetActive(true);
}

// ---- validation

bool ProfileStatusChangeNickName::CheckInvalidInputNickName(const std::string& nickname) {
    const std::string error = FindNameError(nickname);
    if (!error.empty()) popupController->SetToast(LocalizeHelper::FromPopup(error));
    return !error.empty();
}

// The first failed test decides the message: length, then characters and forbidden words, then the
// current name. Words match anywhere in the name, so "bad" rejects "abadi".
std::string ProfileStatusChangeNickName::FindNameError(const std::string& nickname) const {
    const int length = GetGraphemeLength(nickname);
    if (length < MIN_NAME_LENGTH) return "Too_Short_Name";
    if (length > MAX_NAME_LENGTH) return "Too_Long_Name";
    const auto isInName = [&](const std::string& word) { return nickname.find(word) != nickname.npos; };
    if (ExistSpecialChar(nickname) || std::any_of(invalidTextList.begin(), invalidTextList.end(), isInName))
        return "Not_Allowed_Contain_Name";
    return nickname == DataHelper::AuthenticationRepository().Nickname() ? "Warning_Same_Name" : "";
}

// Two Hangul syllables take 6 bytes in UTF-8 but count as 2 here, which meets MIN_NAME_LENGTH.
int ProfileStatusChangeNickName::GetGraphemeLength(const std::string& value) {
    return static_cast<int>(Engine::TextElements(value).size());
}

bool ProfileStatusChangeNickName::ExistSpecialChar(const std::string& input) {
    // Compared as code points, because some of these take several bytes in UTF-8. The first one is
    // a space, so "a b" is rejected.
    constexpr std::u32string_view SPECIAL = U" \\|~`!#$%&*+/()=?»«@£§€{}.;'<>,";
    for (std::string_view rest = input; !rest.empty();)
        if (SPECIAL.find(Engine::TakeCharacter(rest)) != SPECIAL.npos) return true;
    return false;
}
}  // namespace Brisel
