#pragma once
#include "game/menus/equipment/MyHeroEquipmentListArea.h"

namespace Brisel {
class MenuEquippedManager;

// List of all equipment that is not equipped.
class EquippedManagerListArea : public MyHeroEquipmentListArea {
public:
    void Init(MenuEquippedManager& menu);
    void SetData(int sortingIndex);
    void OnButton_Click(int index) override;

private:
    Engine::Ref<MenuEquippedManager> _menu;

    BOOST_DESCRIBE_CLASS(EquippedManagerListArea, (MyHeroEquipmentListArea), (), (), ())
};
}  // namespace Brisel
