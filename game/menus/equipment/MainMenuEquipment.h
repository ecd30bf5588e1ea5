// The equipment menu: the outfit and the merge, as two pages behind tabs. A third tab stands for what will come.
#pragma once
#include "engine/core/Container.h"
#include "game/menus/equipment/MenuEquipmentManagerType.h"
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
class BaseMenuEquipment;
class HeroController;
class InGameManager;
class NotiController;

class MainMenuEquipment : public BaseMainMenu {
public:
    void Init(MainMenuController& controller) override;
    void Open() override;
    void SetShowSkeletonHero(bool isShow) override;
    void SetActiveEquippedManagerNoti(bool active) override;

    void SetSelectTab(int index);
    void OnClick_HeroTab();  // says that there is nothing yet

    // ---- for its pages
    void RefreshMaxHp();                       // what he wears has changed
    void SetActiveEquipmentNoti(bool active);  // a better weapon lies in the bag
    HeroController& Hero() const;

private:
    BaseMenuEquipment& Page(MenuEquipmentManagerType type) const;

    Engine::Inject<InGameManager> _inGameManager;
    std::vector<Engine::Ref<BaseMenuEquipment>> baseMenuEquipments;  // by MenuEquipmentManagerType
    std::vector<Engine::Ref<Engine::SceneObject>> selectedTabObjs;   // by MenuEquipmentManagerType
    Engine::Ref<NotiController> notiController;                      // of the outfit's tab

    BOOST_DESCRIBE_CLASS(MainMenuEquipment, (BaseMainMenu), (SetSelectTab, OnClick_HeroTab), (),
                         (baseMenuEquipments, selectedTabObjs, notiController))
};
}  // namespace Brisel
