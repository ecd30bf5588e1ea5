// An image that selects its sprite by name from one atlas folder.
#pragma once
#include "engine/ui/Image.h"

namespace VelmorGames::Widgets {
class AtlasImage : public Engine::Image {
public:
    // An unknown name clears the picture. Does nothing if m_Atlas is empty.
    void ChangeSprite(const std::string& spriteName, bool isNativeSize);

private:
    std::string m_Atlas;  // folder of the sprites, such as "Ui/Common"

    BOOST_DESCRIBE_CLASS(AtlasImage, (Engine::Image), (), (), (m_Atlas))
};
}  // namespace VelmorGames::Widgets
