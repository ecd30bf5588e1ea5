/*
 * In each frame, shows the image exactly while the button on the same object is not interactable.
 */
#include "extras/game/behaviours/UnInteractive_BlindImage.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(UnInteractive_BlindImage)

void UnInteractive_BlindImage::OnFrame() {
    if (imageBtnBlind) imageBtnBlind->SetActive(!Owner().Need<Engine::Button>().IsInteractable());
}
}  // namespace Brisel::Behaviours
