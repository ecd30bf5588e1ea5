#pragma once
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
// The home menu is empty, so that the field is visible. AutoModeController owns the buttons at its edges.
class MainMenuHome : public BaseMainMenu {
    BOOST_DESCRIBE_CLASS(MainMenuHome, (BaseMainMenu), (), (), ())
};
}  // namespace Brisel
