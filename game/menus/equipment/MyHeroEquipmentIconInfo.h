// Icon of an item of equipment on the frame of its grade, with its marks: equipped, selected or locked.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
struct MyHeroEquipmentListData;

class MyHeroEquipmentIconInfo : public Engine::Component {
public:
    void SetEquipmentDefaultData(const ViewModel::HeroEquipmentModelData& model);  // without marks
    void SetEquipmentNormalData(const MyHeroEquipmentListData& item);
    void SetEquipmentResultData(const MasterData::HeroEquipmentTable& row);  // for the preview of a merge
    void SetCheck(bool isChecked);
    void SetEquipped(bool isEquipped);
    void SetLock(bool isLocked);  // a locked item cannot be clicked

private:
    void Show(MasterData::EquipmentType type, int equipmentIndex, int grade);

    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::Button> btnSelect;  // null if the icon cannot be clicked
    Engine::Ref<Engine::SceneObject> equippedObj, checkObj, lockObj;

    BOOST_DESCRIBE_CLASS(MyHeroEquipmentIconInfo, (Engine::Component), (), (),
                         (imageGrade, imageIcon, btnSelect, equippedObj, checkObj, lockObj))
};
}  // namespace Brisel
