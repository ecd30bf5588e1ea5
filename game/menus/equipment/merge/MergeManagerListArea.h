#pragma once
#include "game/menus/equipment/MyHeroEquipmentListArea.h"

namespace Brisel {
class MenuMergeManager;

// List of all equipment that can be merged, including equipped items. Once one is selected, items of its kind
// come first and the others are locked.
class MergeManagerListArea : public MyHeroEquipmentListArea {
public:
    void Init(MenuMergeManager& menu);
    void SetData(int sortingIndex);
    void SetCheckAndOtherEquipmentIndexLock(const EquipmentModel& base);
    void SetCheckedListData(int selectedEquipmentIndex);  // items that can be selected come first
    void SetCheck(const std::string& uID, bool isChecked);
    void OnButton_Click(int index) override;

private:
    Engine::Ref<MenuMergeManager> _menu;

    BOOST_DESCRIBE_CLASS(MergeManagerListArea, (MyHeroEquipmentListArea), (), (), ())
};
}  // namespace Brisel
