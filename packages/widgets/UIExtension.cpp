/*
 * Connects labels with the number animation: finds or adds the component on the label's object and
 * gives it a callback that writes to the label.
 */
#include "packages/widgets/UIExtension.h"

namespace VelmorGames::Widgets {
static ChangeTextNumberAniEvent Writer(Engine::Text& label) {
    // The animation can outlast the label, so the reference is tested before each write.
    return [text = Engine::Ref<Engine::Text>(&label)](const std::string& value) {
        if (text) text->SetText(value);
    };
}

void UIExtension::PlayNumberAnimation(Engine::Text& targetText, int startValue, int endValue,
                                      const std::string& stringFormat, float duration) {
    // The component belongs to the object, so a new call for the same label replaces the running
    // animation.
    targetText.Owner().GetOrAdd<TextNumberAnimation>().PlayNumberAnimation(Writer(targetText), startValue,
                                                                           endValue, stringFormat, duration);
}

Engine::Task<> UIExtension::WaitPlayNumberAnimation(Engine::Text& targetText, int startValue, int endValue,
                                                    const std::string& stringFormat, float duration) {
    return targetText.Owner().GetOrAdd<TextNumberAnimation>().WaitPlayNumberAnimation(
        Writer(targetText), startValue, endValue, stringFormat, duration);
}
}  // namespace VelmorGames::Widgets
