#include "game/menus/equipment/MainMenuEquipment.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/menus/equipment/BaseMenuEquipment.h"
#include "game/screens/NotiController.h"
#include "game/screens/SharedViews.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenuController.h"
#include "game/stage/idle/MainMenuController.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
ENGINE_COMPONENT(MainMenuEquipment)

void MainMenuEquipment::Init(MainMenuController& controller) {
    BaseMainMenu::Init(controller);
    for (const auto& page : baseMenuEquipments) page->Init(*this);
}

void MainMenuEquipment::Open() {
    BaseMainMenu::Open();
    SetSelectTab(EQUIPPED_MANAGER);
}

void MainMenuEquipment::SetSelectTab(int index) {
    _selectTabIndex = index;
    for (std::size_t i = 0; i < baseMenuEquipments.size(); ++i) {
        const bool isSelected = static_cast<int>(i) == index;
        selectedTabObjs[i]->SetActive(isSelected);
        baseMenuEquipments[i]->SetActive(isSelected);
        if (isSelected) baseMenuEquipments[i]->SetData();
    }
    if (index == EQUIPPED_MANAGER) SetActiveEquipmentNoti(false);  // he has seen it
}

void MainMenuEquipment::RefreshInfo() {
    if (Owner().IsActive()) SetSelectTab(_selectTabIndex);
}

void MainMenuEquipment::OnClick_HeroTab() {
    Helper::SharedViews::SetToast(Helper::LocalizeHelper::FromPopup("Please_Wait_Update"));
}

void MainMenuEquipment::SetShowSkeletonHero(bool isShow) {
    baseMenuEquipments[EQUIPPED_MANAGER]->SetShowSkeletonHero(isShow);
}
void MainMenuEquipment::SetActiveEquippedManagerNoti(bool active) { notiController->SetActive(active); }

// ---- for its pages

void MainMenuEquipment::RefreshMaxHp() {
    mainMenuController->Page().topStageInfoController->heroHpInfo->RefreshMaxHp();
}
void MainMenuEquipment::SetActiveEquipmentNoti(bool active) {
    mainMenuController->AutoMode().bottomMenuController->SetActiveEquipmentNoti(active);
}
HeroController& MainMenuEquipment::Hero() const { return *_inGameManager->heroManager->heroController; }
}  // namespace Brisel
