// One thing on the frame of its grade, with all that can be said about it there.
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
    // isHave: it stands for what the player holds, so a relic says how many.
    void SetData(const ViewModel::EquipmentViewModel* viewModel, MasterData::EquipmentType type, int index,
                 bool isHeld);
    void CelebrateMerge(const std::string& uid);  // it has just become a better one
    void SetCheck(bool isChecked) { checkObj->SetActive(isChecked); }
    void SetEquipped(bool isEquipped) { equippedObj->SetActive(isEquipped); }

    Engine::Ref<Engine::Button> btnSelect;

private:
    void ShowMarks();
    int ShowThing();  // its grade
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
