// The icon of an item on the frame of its grade, with marks such as the amount or "equipped".
#pragma once
#include <string>
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class StageEquipmentMergeCompleteEffect;

class EquipmentIconInfo : public Engine::Component {
public:
    // isHeld: the player has the item, so a relic shows its amount.
    void SetData(const ViewModel::EquipmentViewModel* viewModel, MasterData::EquipmentType type, int index,
                 bool isHeld);
    void PlayMergeEffect(const std::string& uid);  // plays the effect of a merge into this item
    void SetCheck(bool isChecked) { checkObj->SetActive(isChecked); }
    void SetEquipped(bool isEquipped) { equippedObj->SetActive(isEquipped); }

    Engine::Ref<Engine::Button> btnSelect;

private:
    void ShowMarks();
    int ShowItem();  // returns the grade
    void ShowAmount();

    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::SceneObject> heroWeaponObj, stageWeaponObj, stageRelicObj, equippedObj, checkObj;
    Engine::Ref<Engine::Text> textStageWeaponReinforce, textRelicCount;
    Engine::Ref<StageEquipmentMergeCompleteEffect> stageEquipmentMergeCompleteEffect;
    const ViewModel::EquipmentViewModel* equipmentViewModel = nullptr;
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    int equipmentIndex = 0, _grade = 0;
    bool isHave = false;
    Engine::Asset<Engine::Sprite> spriteIcon;

    BOOST_DESCRIBE_CLASS(EquipmentIconInfo, (Engine::Component), (btnSelect), (),
                         (imageGrade, imageIcon, heroWeaponObj, stageWeaponObj, stageRelicObj, equippedObj,
                          checkObj, textStageWeaponReinforce, textRelicCount,
                          stageEquipmentMergeCompleteEffect))
};
}  // namespace Brisel
