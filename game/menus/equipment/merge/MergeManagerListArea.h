#pragma once
#include "game/menus/equipment/MyHeroEquipmentListArea.h"

namespace Brisel {
class MenuMergeManager;

// All things that can be merged, worn ones included. Once one is chosen, its like come first, and the others are
// locked.
class MergeManagerListArea : public MyHeroEquipmentListArea {
public:
    void Init(MenuMergeManager& menu);
    void SetData(int sortingIndex);
    void SetCheckAndOtherEquipmentIndexLock(const Thing& base);
    void SetCheckedListData(int selectedEquipmentIndex);  // what can be chosen comes first
    void SetCheck(const std::string& uID, bool isChecked);
    void OnButton_Click(int index) override;

private:
    Engine::Ref<MenuMergeManager> _menu;

    BOOST_DESCRIBE_CLASS(MergeManagerListArea, (MyHeroEquipmentListArea), (), (), ())
};
}  // namespace Brisel
