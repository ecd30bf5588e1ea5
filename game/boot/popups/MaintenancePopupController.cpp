/*
 * Holds the back key locked from OnPush until the notice is confirmed or popped, and takes its
 * text and the right to play from the parameters.
 */
#include "game/boot/popups/MaintenancePopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/screens/NavigationHelper.h"

namespace Brisel {
using Helper::NavigationHelper;
ENGINE_COMPONENT(MaintenancePopupController)

static constexpr int DEVELOPER_CLICKS = 20;

void MaintenancePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Clicks from an earlier showing must not count towards the limit.
    _cheatTouchCount = 0;
    SetActiveBottomArea(parameters.GetValueOrDefault("enable_play", false));
    textInfo->SetText(parameters.GetValueOrDefault("desc", ""));
    NavigationHelper::LockBackKeyProcess(true);
}

void MaintenancePopupController::OnClick_Ok() {
    NavigationHelper::LockBackKeyProcess(false);
    SetResult(VelmorGames::Navigation::DialogResult::Ok);
    OnClickClose();
}

void MaintenancePopupController::OnClick_CheatOk() {
    if (++_cheatTouchCount >= DEVELOPER_CLICKS) SetActiveBottomArea(true);
}

void MaintenancePopupController::OnPop() {
    PopupController::OnPop();
    // OnClick_Ok is not the only way to close, and the back key must not stay locked after the
    // others.
    NavigationHelper::LockBackKeyProcess(false);
}
}  // namespace Brisel
