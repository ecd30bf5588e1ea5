#pragma once
#include "game/menus/equipment/BaseMenuEquipment.h"

namespace Brisel {
// Where the heroes will be chosen one day. Its tab only says so.
class MenuHeroManager : public BaseMenuEquipment {
public:
    void SetData() override {}

    BOOST_DESCRIBE_CLASS(MenuHeroManager, (BaseMenuEquipment), (), (), ())
};
}  // namespace Brisel
