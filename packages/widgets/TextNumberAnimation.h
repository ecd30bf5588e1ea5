// Counts a number on a label up or down to a new one: it jumps half-way at once and runs the rest.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Widgets {
using ChangeTextNumberAniEvent =
    std::function<void(const std::string& value)>;  // gets every text that is shown

class TextNumberAnimation : public Engine::Component {
public:
    // Takes the place of the count that this has started before. On an inactive object the end shows at once.
    void PlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent, int startValue, int endValue,
                             const std::string& format, float duration);
    // Runs on while the object is inactive, and beside later counts.
    Engine::Task<> WaitPlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent, int startValue,
                                           int endValue, std::string format, float duration);

    void OnDisable() override { StopWork(); }

private:
    Engine::Task<> CoPlayNumberAnimation(ChangeTextNumberAniEvent targetText, int startValue, int endValue,
                                         std::string stringFormat, float duration,
                                         Engine::CancellationToken token);
    void StopWork();
    Engine::CancellationSource _workRoutine;  // of the count that PlayNumberAnimation started last

    BOOST_DESCRIBE_CLASS(TextNumberAnimation, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Widgets
