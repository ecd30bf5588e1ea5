/*
 * Plays the opening of a box and reveals its items. OnPush stores the items and hides the icons,
 * both layouts and the continue button. The box animation then triggers OnEvent_OpenBox, which
 * starts ShowItems; that fills the layout for one or several items and finally enables the button.
 * A tap closes the popup and moves a running tutorial on.
 */
#include "game/menus/shop/boxes/ShopGachaResultPopupController.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/TutorialManager.h"
#include "game/popups/TutorialSteps.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AudioHelper.h"
#include "game/stage/cutins/GachaBoxAniController.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using Engine::Task;
using Helper::AudioHelper;
using Helper::NavigationHelper;
ENGINE_COMPONENT(ShopGachaResultPopupController)

void ShopGachaResultPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Keeps the back key from closing the popup during the reveal; OnPop unlocks it.
    NavigationHelper::LockBackKeyProcess(true);
    _equipmentList = parameters.GetValue<decltype(_equipmentList)>("equipment_list");
    openIcon->Init();
    for (const auto& icon : resultIconList) icon->Init();
    oneGachaObj->SetActive(false);
    multiGachaObj->SetActive(false);
    btnTapToContinue->SetActive(false);
    gachaBoxAniController->SetBoxName(parameters.GetValue<std::string>("box_name"));
}

// During a tutorial the back key stays locked.
void ShopGachaResultPopupController::OnPop() {
    PopupController::OnPop();
    if (!TutorialManager::Instance().isActiveTutorial) NavigationHelper::LockBackKeyProcess(false);
}

void ShopGachaResultPopupController::OnEvent_OpenBox() { ShowItems().Forget(); }

// In real time, since a popup below may have paused the game.
Task<> ShopGachaResultPopupController::ShowItems() {
    AudioHelper::Play(Helper::Fx::gacha_open);
    const bool isOne = _equipmentList.size() == 1;
    (isOne ? oneGachaObj : multiGachaObj)->SetActive(true);
    if (isOne) openIcon->SetData(*_equipmentList[0], GachaMode::One);
    // Items beyond the number of icons are not shown. Ten items with enough icons take 10 x 0.15 =
    // 1.5 seconds, so the button appears after about 2.5 seconds.
    for (std::size_t i = 0; !isOne && i < std::min(_equipmentList.size(), resultIconList.size()); ++i) {
        resultIconList[i]->SetData(*_equipmentList[i], GachaMode::Multi);
        co_await Engine::Delay(0.15, Engine::Clock::Real);
    }
    co_await Engine::Delay(1, Engine::Clock::Real);
    btnTapToContinue->SetActive(true);
}

void ShopGachaResultPopupController::OnClick_TapToContinue() {
    // The popup is asked to close before the tutorial moves on to its next step.
    OnClickClose();
    TutorialManager& tutorial = TutorialManager::Instance();
    if (tutorial.isActiveTutorial && tutorial.tutorialPopup)
        tutorial.tutorialPopup->OnNextStep(true).Forget();
}
}  // namespace Brisel
