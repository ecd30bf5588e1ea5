// The bar below the field in idle play: five buttons, each with its menu, and a badge where something waits.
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
    void SetSelectEquipment() { SetSelect(MainMenuType::Equipment); }
    void SetSelectHome() { SetSelect(MainMenuType::Home); }
    void SetSelectGrowth() { SetSelect(MainMenuType::Growth); }
    void SetSelectHomeForTutorial();  // where the next lesson may begin
    // Enters what its buttons do in that lesson, and locks those whose turn has not come.
    void SetActionForTutorial(TutorialGroupType tutorialGroup);

    // ---- badges
    void CheckShopNoti();             // a free box can be had, or a key lies there
    void CheckActiveEquipmentNoti();  // a better weapon lies in the bag
    void CheckGrowthNoti();           // some ability can be raised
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
    StepTimer _flowTime;  // since the last look at the shop

    BOOST_DESCRIBE_CLASS(BottomMenuController, (Engine::Component), (), (), (bottomMenus))
};
}  // namespace Brisel
