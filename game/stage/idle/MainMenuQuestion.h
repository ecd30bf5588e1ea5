#pragma once
#include "game/stage/idle/BaseMainMenu.h"

namespace Brisel {
// How the hero is steered, as a card to be read in peace. All of it stands in the template.
class MainMenuQuestion : public BaseMainMenu {
    BOOST_DESCRIBE_CLASS(MainMenuQuestion, (BaseMainMenu), (), (), ())
};
}  // namespace Brisel
