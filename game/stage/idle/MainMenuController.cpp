/*
 * Switches between the menus of idle play and adapts the battle behind them to the choice.
 * SetSelectMainMenu stores the type first, because the stage info, the camera and the volume all
 * follow from it through IsFieldVisible. Init has to run before that, since Page goes through the
 * controller that it stores.
 */
#include "game/stage/idle/MainMenuController.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/services/AudioHelper.h"
#include "game/stage/cutins/FeverStartAni.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/MainMenuHome.h"
#include "game/stage/idle/MainMenuQuestion.h"

namespace Brisel {
ENGINE_COMPONENT(MainMenuController)
ENGINE_COMPONENT(MainMenuHome)
ENGINE_COMPONENT(MainMenuQuestion)

void MainMenuController::Init(AutoModeController& autoModeController) {
    _autoModeController = &autoModeController;
    for (const auto& menu : baseMainMenus) menu->Init(*this);
}

// The enum value is the index, so the list must keep the order of MainMenuType: Shop is 0 and
// Question is 4. If an entry is missing, at() throws.
BaseMainMenu& MainMenuController::Menu(MainMenuType type) const {
    return *baseMainMenus.at(static_cast<std::size_t>(type));
}
AutoModeController& MainMenuController::AutoMode() const { return *_autoModeController; }
GamePageController& MainMenuController::Page() const { return _autoModeController->Page(); }

void MainMenuController::SetSelectMainMenu(MainMenuType type) {
    selectedMenuIndex = type;
    BaseMainMenu& chosen = Menu(type);
    for (const auto& menu : baseMainMenus) menu->SetActive(menu == &chosen);
    chosen.Open();
    ShowStageInfo();
    _inGameManager->heroManager->SetActiveCamera(IsFieldVisible());
    // Home, Growth and Question leave the field in view, so they get the normal volume back and
    // skip the steps below.
    if (IsFieldVisible()) return Helper::AudioHelper::RestoreVolume();
    Helper::AudioHelper::SetQuietVolume();
    Page().feverStartAni->StopAni();  // it would be in front of the menu
}

void MainMenuController::ShowStageInfo() {
    Page().topStageInfoController->stageInfo->SetActive(IsFieldVisible());
}

void MainMenuController::RefreshInfo() { Menu(selectedMenuIndex).RefreshInfo(); }

void MainMenuController::SetActiveEquippedManagerNoti(bool active) {
    Menu(MainMenuType::Equipment).SetActiveEquippedManagerNoti(active);
}
}  // namespace Brisel
