/*
 * Switches between two panels, the profile and the name change, with status recording which one is
 * shown. OnPush connects both panels before SetStatus shows the first, since their handlers call
 * back into this popup. Closing the name panel leads back to the profile; closing the profile
 * closes the popup.
 */
#include "game/popups/profile/ProfilePopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/profile/ProfileInfo.h"
#include "game/popups/profile/ProfileStatusChangeNickName.h"
#include "game/popups/profile/ProfileStatusDefault.h"
#include "game/screens/CheatPanel.h"

namespace Brisel {
ENGINE_COMPONENT(ProfilePopupController)

void ProfilePopupController::OnCreate() {
    PopupController::OnCreate();
    RemoveCheatPanelInRelease(cheatObj);
}

void ProfilePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // OnCreate may have removed this object, hence the test.
    if (cheatObj) cheatObj->SetActive(Helper::DataHelper::IsCheat());
    profileInfo =
        parameters.GetValueOrDefault("profile_info", Engine::Ref<ProfileInfo>(), parameters.NO_WARNING);
    profileStatusDefault->Init(*this);
    profileStatusChangeNickName->Init(*this);
    SetStatus(ProfileStatus::Default);
}

void ProfilePopupController::SetStatus(ProfileStatus wanted) {
    status = wanted;
    profileStatusDefault->SetActive(status == ProfileStatus::Default);
    profileStatusChangeNickName->SetActive(status == ProfileStatus::ChangeNickName);
}

void ProfilePopupController::RefreshName() {
    // SetActive(true) on the visible panel reads the name again. In the other status nothing is
    // needed, as the return to the profile does the same.
    if (status == ProfileStatus::Default) profileStatusDefault->SetActive(true);
}

void ProfilePopupController::CommonClose() {
    if (status == ProfileStatus::Default) return OnClickClose();
    if (profileInfo) profileInfo->RefreshInfo();
    SetStatus(ProfileStatus::Default);
}
}  // namespace Brisel
