/*
 * Shows the account's name and ID, and passes clicks on to the popup, which decides which panel is
 * visible. Init must come first, as it sets the popup that those clicks use.
 */
#include "game/popups/profile/ProfileStatusDefault.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/profile/ProfilePopupController.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace Brisel {
using Helper::DataHelper;
ENGINE_COMPONENT(ProfileStatusDefault)

void ProfileStatusDefault::Init(ProfilePopupController& controller) {
    popupController = &controller;
    SetActive(false);
}

// Name and ID are read on each call with true, so a call on the visible panel updates them; the
// popup's RefreshName relies on this.
void ProfileStatusDefault::SetActive(bool active) {
    auto& group = Owner().Need<Engine::CanvasGroup>();
    group.opacity = active ? 1 : 0;
    group.takesTouches = active;
    if (!active) return;
    const auto& account = DataHelper::AuthenticationRepository();
    textNickName->SetText(account.Nickname());
    textMID->SetText("ID: " + account.PlayerId());
}

void ProfileStatusDefault::OnClick_EditNickName() {
    popupController->SetStatus(ProfileStatus::ChangeNickName);
}

void ProfileStatusDefault::OnClick_CopyMID() {
    // The bare ID goes to the clipboard, without the "ID: " shown on the panel.
    Engine::App().device.SetClipboard(DataHelper::AuthenticationRepository().PlayerId());
    popupController->SetToast(Helper::LocalizeHelper::FromCommon("Complete_Copy"));
}

void ProfileStatusDefault::OnClick_Close() { popupController->CommonClose(); }
}  // namespace Brisel
