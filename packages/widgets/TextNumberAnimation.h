// Animates a number on a label: jumps half-way to the new value at once and counts the rest.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Widgets {
using ChangeTextNumberAniEvent =
    std::function<void(const std::string& value)>;  // called with each text to show

class TextNumberAnimation : public Engine::Component {
public:
    // Replaces the animation that it started before. If the object is inactive or the game paused,
    // shows the end value at once.
    void PlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent, int startValue, int endValue,
                             const std::string& format, float duration);
    // Continues while the object is inactive, and in parallel to later animations.
    Engine::Task<> WaitPlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent, int startValue,
                                           int endValue, std::string format, float duration);

    void OnDisable() override { StopWork(); }

private:
    Engine::Task<> CoPlayNumberAnimation(ChangeTextNumberAniEvent targetText, int startValue, int endValue,
                                         std::string stringFormat, float duration,
                                         Engine::CancellationToken token);
    void StopWork();
    Engine::CancellationSource _workRoutine;  // cancels the animation that PlayNumberAnimation started last

    BOOST_DESCRIBE_CLASS(TextNumberAnimation, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Widgets
