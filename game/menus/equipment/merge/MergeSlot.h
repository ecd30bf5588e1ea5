// A slot of the merge page, for an input or for the result. An empty slot shows a faint icon of the item that
// it needs.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class MenuMergeManager;
class MyHeroEquipmentIconInfo;

BOOST_DEFINE_ENUM_CLASS(MergeSlotType, Result, Selected)

class MergeSlot : public Engine::Component {
public:
    void Init(MenuMergeManager& menu, int index = 0);
    void ResetSlot(bool isShowNeedEquipmentIcon);
    void SetNeedEquipmentIcon(const ViewModel::HeroEquipmentModelData& equipment);
    void SetData(const ViewModel::HeroEquipmentModelData& equipment);
    void SetResultData(const MasterData::HeroEquipmentTable& row);
    void OnClick_Select();

private:
    MergeSlotType mergeSlotType = MergeSlotType::Selected;
    Engine::Ref<Engine::SceneObject> needObj;
    Engine::Ref<Engine::Image> imageNeedEquipmentGrade, imageNeedEquipmentIcon;
    Engine::Ref<MyHeroEquipmentIconInfo> myHeroEquipmentIconInfo;
    Engine::Ref<MenuMergeManager> _menu;
    int slotIndex = 0;  // index of an input slot

    BOOST_DESCRIBE_CLASS(MergeSlot, (Engine::Component), (OnClick_Select), (),
                         (mergeSlotType, needObj, imageNeedEquipmentGrade, imageNeedEquipmentIcon,
                          myHeroEquipmentIconInfo))
};
}  // namespace Brisel
