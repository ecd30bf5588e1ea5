/*
 * Shows the highlighted button at the given index and the normal buttons at all others.
 */
#include "extras/widgets/buttons/EasyTabButton.h"
#include "engine/templates/ComponentType.h"
#include "extras/widgets/buttons/ButtonAtlasImagePair.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ButtonAtlasImagePair)
ENGINE_COMPONENT(EasyTabButton)

void EasyTabButton::SetActive(int index) {
    // Each list has its own loop, so the two may differ in length.
    for (int i = 0; i < std::ssize(_normalButtonArray); ++i)
        _normalButtonArray[static_cast<std::size_t>(i)]->SetActive(i != index);
    for (int i = 0; i < std::ssize(_highlightButtonArray); ++i)
        _highlightButtonArray[static_cast<std::size_t>(i)]->SetActive(i == index);
}
}  // namespace VelmorGames::Widgets
