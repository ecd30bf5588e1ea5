/*
 * Copies the configured colour to the outline of the label on the same object once, at the start.
 */
#include "extras/game/behaviours/TextLabel_UnderlayColor.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Label.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(TextLabel_UnderlayColor)

void TextLabel_UnderlayColor::OnStart() {
    if (isUseUnderlayColor) Owner().Need<Engine::Label>().outlineColor = colorUnderlay;
}
}  // namespace Brisel::Behaviours
