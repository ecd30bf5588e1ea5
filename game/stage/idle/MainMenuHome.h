#pragma once
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
// Leaves the field free. What stands at its edges belongs to the idle overlay.
class MainMenuHome : public BaseMainMenu {
    BOOST_DESCRIBE_CLASS(MainMenuHome, (BaseMainMenu), (), (), ())
};
}  // namespace Brisel
