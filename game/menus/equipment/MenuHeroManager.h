#pragma once
#include "game/menus/equipment/BaseMenuEquipment.h"

namespace Brisel {
// Placeholder for a page on which the player selects a hero. Its tab only shows a notice.
class MenuHeroManager : public BaseMenuEquipment {
public:
    void SetData() override {}

    BOOST_DESCRIBE_CLASS(MenuHeroManager, (BaseMenuEquipment), (), (), ())
};
}  // namespace Brisel
