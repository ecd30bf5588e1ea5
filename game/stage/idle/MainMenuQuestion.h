#pragma once
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
// Help page with the controls. Its content is in the template.
class MainMenuQuestion : public BaseMainMenu {
    BOOST_DESCRIBE_CLASS(MainMenuQuestion, (BaseMainMenu), (), (), ())
};
}  // namespace Brisel
