// The equipment menu: the outfit page and the merge page behind tabs. A third tab is reserved for a page of
// heroes.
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
    void RefreshInfo() override;
    void SetShowSkeletonHero(bool isShow) override;
    void SetActiveEquippedManagerNoti(bool active) override;

    void SetSelectTab(int index);
    void OnClick_HeroTab();  // shows that this is not available yet

    // ---- for its pages
    void RefreshMaxHp();                       // call after a change of equipment
    void SetActiveEquipmentNoti(bool active);  // a better weapon than the equipped one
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
