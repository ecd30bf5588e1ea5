// One of the hero's own things: what it is, how good, what its grade has opened or still hides, and what to do with
// it. Also shows what has just come out of a merge; then there is nothing to do. Parameters:
//
//     equipment_data (HeroEquipmentModelData)    isMergeResult (false)
//     menuEquippedManager: the outfit below it, which then shows what has changed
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
    void OnClick_LevelUp();  // says that there is nothing yet
    void Cheat_OnClick_Remove();

protected:
    virtual void SetInfo();    // all that is to be read
    virtual void OnEquip() {}  // he has just put it on

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    ViewModel::HeroEquipmentModelData _equipmentModelData;
    const MasterData::HeroEquipmentTable* _heroEquipmentTable = nullptr;

private:
    void ShowButtons(bool isMergeResult);
    void RefreshSlotAndList();

    Engine::Ref<ToastMessageForIdle> toast;
    Engine::Ref<Engine::Button> btnEquip, btnUnEquip, btnLevelUp, btnCheatRemove;
    Engine::Ref<Engine::SceneObject> rewardObj;  // shines behind what has just been merged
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
