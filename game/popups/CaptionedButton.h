// Sets the caption of a message's button; hides the button if there is no parameter for it.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "packages/navigation/Parameters.h"

namespace Brisel {
inline void ShowCaptionedButton(Engine::Button& button, const VelmorGames::Navigation::Parameters& parameters,
                                const std::string& key) {
    constexpr bool EVEN_INACTIVE = Engine::SceneObject::EVEN_INACTIVE;
    const bool isThere = parameters.ContainsKey(key);
    button.SetActive(isThere);
    if (!isThere) return;
    button.Owner().GetBelow<Engine::Text>(EVEN_INACTIVE)->SetText(parameters.GetValue<std::string>(key));
}
}  // namespace Brisel
