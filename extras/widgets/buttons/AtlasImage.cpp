/*
 * Loads the sprite whose path is the atlas folder, a slash and the name, such as "Ui/Common/Star",
 * and can resize the image to it.
 */
#include "extras/widgets/buttons/AtlasImage.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(AtlasImage)

void AtlasImage::ChangeSprite(const std::string& spriteName, bool isNativeSize) {
    if (m_Atlas.empty()) return;
    sprite = Engine::App().resources.Load<Engine::Sprite>(m_Atlas + "/" + spriteName);
    if (isNativeSize) SetNativeSize();
}
}  // namespace VelmorGames::Widgets
