/*
 * Connects the navigation buttons with the menus and keeps the badges up to date. SetSelect
 * updates the buttons first and then opens the menu through mainMenuController. The shop badge is
 * polled, the growth badge follows the amount of gold, and the equipment badge changes only when
 * one of its two methods is called.
 */
#include "game/stage/idle/BottomMenuController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenu.h"
#include "game/stage/idle/MainMenuController.h"

namespace Brisel {
ENGINE_COMPONENT(BottomMenuController)

void BottomMenuController::Init(AutoModeController& autoModeController) {
    _autoModeController = &autoModeController;
    // The position in the list becomes the button's MainMenuType, so bottomMenus must follow the
    // order of that enum. Button() relies on the same order.
    for (std::size_t i = 0; i < bottomMenus.size(); ++i)
        bottomMenus[i]->Init(*this, static_cast<MainMenuType>(i));
    CheckShopNoti();
    CheckActiveEquipmentNoti();
    // Upgrades cost gold, so check now and whenever its amount changes.
    _playerViewModel->Gold().Subscribe(*this, [this](int) { CheckGrowthNoti(); });
}

void BottomMenuController::SetSelect(MainMenuType selectIndex) {
    for (const auto& menu : bottomMenus) menu->SetSelect(selectIndex);
    _autoModeController->mainMenuController->SetSelectMainMenu(selectIndex);
}

// ---- tutorials

void BottomMenuController::SetSelectHomeForTutorial() {
    SetSelectHome();
    TutorialManager::Instance().CheckTutorialGroup();
}

void BottomMenuController::SetActionForTutorial(TutorialGroupType tutorialGroup) {
    // The growth tutorial locks Shop and Equipment, the shop tutorial locks only Equipment, and
    // any other group unlocks both.
    const bool isGrowth = tutorialGroup == TutorialGroupType::Growth;
    const bool isShop = tutorialGroup == TutorialGroupType::Shop;
    Button(MainMenuType::Shop).SetTutorialLock(isGrowth);
    Button(MainMenuType::Equipment).SetTutorialLock(isGrowth || isShop);
    if (isShop)
        TutorialManager::Instance().AddTargetAction("bottomMenuButton_Home",
                                                    [this] { SetSelectHomeForTutorial(); });
}

BottomMenu& BottomMenuController::Button(MainMenuType type) const {
    // at() throws if the list has no button for this type, instead of reading past its end.
    return *bottomMenus.at(static_cast<std::size_t>(type));
}

// ---- badges

void BottomMenuController::OnStep() {
    constexpr float SECONDS = 1;
    if (_flowTime.Every(SECONDS)) CheckShopNoti();
}

void BottomMenuController::CheckShopNoti() {
    Button(MainMenuType::Shop)
        .SetActiveNoti(_shopViewModel->CheckShopBoxAdNoti() || _playerViewModel->CheckExistBoxKey());
}

void BottomMenuController::CheckActiveEquipmentNoti() {
    SetActiveEquipmentNoti(_equipmentViewModel->CheckExistUpgradeWeaponMoreThanEquipped());
}

void BottomMenuController::CheckGrowthNoti() {
    // Asks the view model instead of using the amount that the gold subscription delivers, so it
    // can also be called when gold has not changed.
    SetPlayerGrowthNoti(_playerViewModel->CheckEnablePlayerGrowthUp());
}

void BottomMenuController::SetActiveEquipmentNoti(bool active) {
    Button(MainMenuType::Equipment).SetActiveNoti(active);
    // The menus get the same value as the button. Setting the badge on the button alone would let
    // the two disagree.
    _autoModeController->mainMenuController->SetActiveEquippedManagerNoti(active);
}

void BottomMenuController::SetPlayerGrowthNoti(bool active) {
    Button(MainMenuType::Growth).SetActiveNoti(active);
}
}  // namespace Brisel
