// An image that takes its picture by name from one group of sprites.
// For games to come.
#pragma once
#include "engine/ui/Image.h"

namespace VelmorGames::Widgets {
class AtlasImage : public Engine::Image {
public:
    // A name that the group lacks leaves no picture. Without a group nothing changes.
    void ChangeSprite(const std::string& spriteName, bool isNativeSize);

private:
    std::string m_Atlas;  // path of the group, such as "Ui/Common"

    BOOST_DESCRIBE_CLASS(AtlasImage, (Engine::Image), (), (), (m_Atlas))
};
}  // namespace VelmorGames::Widgets
