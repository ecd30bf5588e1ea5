/*
 * Switches between the pages of the equipment menu and links them with the rest of the game. Init
 * gives each page a reference to this menu, through which the pages reach the hero and the HP
 * display. Opening the menu selects the outfit page, and a page is filled when it is selected or
 * when the menu is refreshed.
 */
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
    SetSelectTab(static_cast<int>(MenuEquipmentManagerType::EquippedManager));
}

void MainMenuEquipment::RefreshInfo() {
    for (const auto& page : baseMenuEquipments) {
        // Hidden pages can be skipped, because SetSelectTab fills a page when it is shown.
        if (!page->Owner().IsActive()) continue;
        page->SetActive(true);  // updates the name of its filter
        page->SetData();
    }
}

void MainMenuEquipment::SetSelectTab(int index) {
    // Both lists are read with the same index, so each page needs a tab object at the same place.
    for (std::size_t i = 0; i < baseMenuEquipments.size(); ++i) {
        const bool isSelected = static_cast<int>(i) == index;
        selectedTabObjs[i]->SetActive(isSelected);
        baseMenuEquipments[i]->SetActive(isSelected);
        // Comes after SetActive, so the filter's name is already set when the page is filled.
        if (isSelected) baseMenuEquipments[i]->SetData();
    }
    const bool isOutfit = index == static_cast<int>(MenuEquipmentManagerType::EquippedManager);
    if (isOutfit) SetActiveEquipmentNoti(false);  // the player has seen the page
}

void MainMenuEquipment::OnClick_HeroTab() {
    Helper::SharedViews::SetToast(Helper::LocalizeHelper::FromPopup("Please_Wait_Update"));
}

BaseMenuEquipment& MainMenuEquipment::Page(MenuEquipmentManagerType type) const {
    // The page's place in the list must match its enum value; at() throws if there is no such
    // page.
    return *baseMenuEquipments.at(static_cast<std::size_t>(type));
}

void MainMenuEquipment::SetShowSkeletonHero(bool isShow) {
    Page(MenuEquipmentManagerType::EquippedManager).SetShowSkeletonHero(isShow);
}
// This mark is on the tab inside the menu; SetActiveEquipmentNoti switches the one in the bottom
// menu.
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
