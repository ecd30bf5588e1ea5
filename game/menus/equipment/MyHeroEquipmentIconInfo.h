// The picture of one of the hero's own things, on the frame of its grade, with what is to be said about it.
#pragma once
#include <string>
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
    void SetEquipmentResultData(const MasterData::HeroEquipmentTable& row);  // of a merge that may come
    void SetCheck(bool isChecked);
    void SetEquipped(bool isEquipped);
    void SetLock(bool isLocked);  // then nobody can tap it

private:
    void Show(MasterData::EquipmentType type, const std::string& iconName, int grade);

    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::Button> btnSelect;  // none where there is nothing to tap
    Engine::Ref<Engine::SceneObject> equippedObj, checkObj, lockObj;

    BOOST_DESCRIBE_CLASS(MyHeroEquipmentIconInfo, (Engine::Component), (), (),
                         (imageGrade, imageIcon, btnSelect, equippedObj, checkObj, lockObj))
};
}  // namespace Brisel
