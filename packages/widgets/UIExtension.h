// Animates the number on a label. Adds a TextNumberAnimation to the label if it has none:
//
//     UIExtension::PlayNumberAnimation(*_textGold, before, now, "{0:N0}", 0.5f);
#pragma once
#include "engine/ui/Text.h"
#include "packages/widgets/TextNumberAnimation.h"

namespace VelmorGames::Widgets {
class UIExtension {
public:
    static void PlayNumberAnimation(Engine::Text& targetText, int startValue, int endValue,
                                    const std::string& stringFormat, float duration);

    // ---- unused in Brisel
    static Engine::Task<> WaitPlayNumberAnimation(Engine::Text& targetText, int startValue, int endValue,
                                                  const std::string& stringFormat, float duration);
};
}  // namespace VelmorGames::Widgets
