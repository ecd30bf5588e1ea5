// A box is opened. The lid creaks, what was inside jumps out, ten things one after the other, and a touch goes
// on. All of it is his already. Its parameters: box_name, the box's picture, and equipment_list.
#pragma once
#include "game/menus/shop/boxes/ShopGachaResultEquipmentIconInfo.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class GachaBoxAniController;

class ShopGachaResultPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnEvent_OpenBox();  // the lid is up
    void OnClick_TapToContinue();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;

private:
    Engine::Task<> ShowThings();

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
