// One of the hero's six equipment slots. An empty one shows the type of item that fits.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class MenuEquippedManager;
class MyHeroEquipmentIconInfo;

class EquippedSlot : public Engine::Component {
public:
    void Init(MenuEquippedManager& menu);
    void RefreshSlot();
    void OnClick_Select();

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    Engine::Ref<Engine::Image> imageDefaultIcon;
    Engine::Ref<MyHeroEquipmentIconInfo> myHeroEquipmentIconInfo;
    Engine::Ref<MenuEquippedManager> _menu;

    BOOST_DESCRIBE_CLASS(EquippedSlot, (Engine::Component), (OnClick_Select), (),
                         (equipmentType, imageDefaultIcon, myHeroEquipmentIconInfo))
};
}  // namespace Brisel
