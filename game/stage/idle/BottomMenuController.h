// Navigation bar of idle play: one button for each of the five menus, with a badge if the menu has something
// new.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"
#include "game/stage/idle/MainMenuType.h"

namespace Brisel {
class AutoModeController;
class BottomMenu;
enum class TutorialGroupType;

class BottomMenuController : public Engine::Component {
public:
    void Init(AutoModeController& autoModeController);

    void SetSelect(MainMenuType selectIndex);
    void SetSelectShop() { SetSelect(MainMenuType::Shop); }
    void SetSelectEquipment() { SetSelect(MainMenuType::Equipment); }  // unused in Brisel
    void SetSelectHome() { SetSelect(MainMenuType::Home); }
    void SetSelectGrowth() { SetSelect(MainMenuType::Growth); }  // unused in Brisel
    void SetSelectHomeForTutorial();  // also starts the next tutorial if one is due
    // Locks the menus of later tutorials. In the shop tutorial, also sets the action of the home button.
    void SetActionForTutorial(TutorialGroupType tutorialGroup);

    // ---- badges
    void CheckShopNoti();             // an ad can open a box now, or the player has a box key
    void CheckActiveEquipmentNoti();  // a better weapon than the equipped one
    void CheckGrowthNoti();           // the player can pay for an upgrade
    void SetActiveEquipmentNoti(bool active);
    void SetPlayerGrowthNoti(bool active);

    void OnStep() override;

private:
    BottomMenu& Button(MainMenuType type) const;

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    std::vector<Engine::Ref<BottomMenu>> bottomMenus;  // by MainMenuType
    Engine::Ref<AutoModeController> _autoModeController;
    StepTimer _flowTime;  // since the last check of the shop's badge

    BOOST_DESCRIBE_CLASS(BottomMenuController, (Engine::Component), (), (), (bottomMenus))
};
}  // namespace Brisel
