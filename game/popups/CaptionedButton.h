// The buttons of messages: each is there only if the message has a caption for it.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "packages/navigation/Parameters.h"

namespace Brisel {
inline void ShowCaptionedButton(Engine::Button& button, const VelmorGames::Navigation::Parameters& parameters,
                                const std::string& key) {
    const bool isThere = parameters.ContainsKey(key);
    button.SetActive(isThere);
    if (isThere) button.Owner().GetBelow<Engine::Text>(true)->SetText(parameters.GetValue<std::string>(key));
}
}  // namespace Brisel
