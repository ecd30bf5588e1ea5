// References a button and its picture, for code that uses both.
#pragma once
#include "engine/ui/controls/Button.h"
#include "extras/widgets/buttons/AtlasImage.h"

namespace VelmorGames::Widgets {
class ButtonAtlasImagePair : public Engine::Component {
public:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<AtlasImage> image;

private:
    BOOST_DESCRIBE_CLASS(ButtonAtlasImagePair, (Engine::Component), (button, image), (), ())
};
}  // namespace VelmorGames::Widgets
