// Shows the content of an opened box: the lid opens, the items appear one after another, and a tap closes the
// popup. The items were added to the save before. Parameters: box_name: the box's sprite; equipment_list.
#pragma once
#include "game/menus/shop/boxes/ShopGachaResultEquipmentIconInfo.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GachaBoxAniController;

class ShopGachaResultPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnEvent_OpenBox();  // called by the animation when the lid is up
    void OnClick_TapToContinue();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;

private:
    Engine::Task<> ShowItems();

    Engine::Ref<GachaBoxAniController> gachaBoxAniController;
    Engine::Ref<Engine::SceneObject> oneGachaObj, multiGachaObj;
    Engine::Ref<ShopGachaResultEquipmentIconInfo> openIcon;
    std::vector<Engine::Ref<ShopGachaResultEquipmentIconInfo>> resultIconList;
    Engine::Ref<Engine::Button> btnTapToContinue;
    std::vector<const MasterData::HeroEquipmentTable*> _equipmentList;

    BOOST_DESCRIBE_CLASS(ShopGachaResultPopupController, (PopupController),
                         (OnEvent_OpenBox, OnClick_TapToContinue), (),
                         (gachaBoxAniController, oneGachaObj, multiGachaObj, openIcon, resultIconList,
                          btnTapToContinue))
};
}  // namespace Brisel
