// Details of an item of equipment: its stats, the abilities that its grade has unlocked, and buttons to equip
// or remove it. After a merge it shows the result, without buttons. Parameters:
//
//     equipment_data (HeroEquipmentModelData)    isMergeResult (false)
//     menuEquippedManager: the outfit page below, which is updated after a change
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/menus/equipment/details/EquipmentGradeEffectArea.h"
#include "game/menus/equipment/MyHeroEquipmentIconInfo.h"
#include "game/player/Forward.h"
#include "game/player/records/HeroEquipmentModelData.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/tables/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class MenuEquippedManager;

class MyHeroEquipmentInfoPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

    void OnClick_Close() { OnClickClose(); }
    void OnClick_Equip();
    void OnClick_UnEquip();
    void OnClick_LevelUp();  // shows that this is not available yet
    void Cheat_OnClick_Remove();

protected:
    virtual void SetInfo();    // fills the texts and icons
    virtual void OnEquip() {}  // called after the item was equipped

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    ViewModel::HeroEquipmentModelData _equipmentModelData;
    const MasterData::HeroEquipmentTable* _heroEquipmentTable = nullptr;

private:
    void ShowButtons(bool isMergeResult);
    void RefreshSlotAndList();

    Engine::Ref<ToastMessageForIdle> toast;
    Engine::Ref<Engine::Button> btnEquip, btnUnEquip, btnLevelUp, btnCheatRemove;
    Engine::Ref<Engine::SceneObject> rewardObj;  // rays behind the result of a merge
    Engine::Ref<Engine::Image> imageRewardRays, imageBoardBg;
    Engine::Ref<MyHeroEquipmentIconInfo> myHeroEquipmentIconInfo;
    Engine::Ref<Engine::Text> textLevel, textGrade, textName;
    Engine::Ref<EquipmentGradeEffectArea> equipmentGradeEffectArea;
    Engine::Ref<MenuEquippedManager> _menuEquippedManager;

    BOOST_DESCRIBE_CLASS(
        MyHeroEquipmentInfoPopupController, (PopupController),
        (OnClick_Close, OnClick_Equip, OnClick_UnEquip, OnClick_LevelUp, Cheat_OnClick_Remove), (),
        (toast, btnEquip, btnUnEquip, btnLevelUp, btnCheatRemove, rewardObj, imageRewardRays, imageBoardBg,
         myHeroEquipmentIconInfo, textLevel, textGrade, textName, equipmentGradeEffectArea))
};
}  // namespace Brisel
