/*
 * Counts a number up or down by handing formatted texts to a callback. Both public methods first
 * stop the animation that PlayNumberAnimation started last, then run the same coroutine. Only
 * PlayNumberAnimation passes a token from _workRoutine, so StopWork has no hold on an animation
 * from WaitPlayNumberAnimation.
 */
#include "packages/widgets/TextNumberAnimation.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(TextNumberAnimation)

void TextNumberAnimation::StopWork() {
    _workRoutine.Cancel();
    // A cancelled source stays cancelled: without a new one, the next animation would get a
    // cancelled token.
    _workRoutine = {};
}

void TextNumberAnimation::PlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent, int startValue,
                                              int endValue, const std::string& format, float duration) {
    StopWork();
    // A time scale below 1 counts as paused, so slow motion at 0.5 also skips the animation.
    const bool isPausedOrHidden = !Owner().IsActive() || Engine::App().time.scale < 1;
    if (isPausedOrHidden) return changeTextEvent(Engine::Format(format, endValue));
    CoPlayNumberAnimation(std::move(changeTextEvent), startValue, endValue, format, duration,
                          _workRoutine.Token())
        .Forget();
}

Engine::Task<> TextNumberAnimation::WaitPlayNumberAnimation(ChangeTextNumberAniEvent changeTextEvent,
                                                            int startValue, int endValue, std::string format,
                                                            float duration) {
    StopWork();
    return CoPlayNumberAnimation(std::move(changeTextEvent), startValue, endValue, std::move(format),
                                 duration, {});
}

// The callback and the format are taken by value, because the coroutine can outlive the caller's
// arguments.
Engine::Task<> TextNumberAnimation::CoPlayNumberAnimation(ChangeTextNumberAniEvent targetText, int startValue,
                                                          int endValue, std::string stringFormat,
                                                          float duration, Engine::CancellationToken token) {
    constexpr double UPDATE_INTERVAL = 0.01;  // seconds
    const auto show = [&](int value) { targetText(Engine::Format(stringFormat, value)); };
    // 64 bits, because the distance between two int values can overflow an int.
    const auto difference = static_cast<std::int64_t>(endValue) - startValue;
    const int mid = static_cast<int>(startValue + difference / 2);
    show(mid);
    for (double timer = 0; timer < static_cast<double>(duration);) {
        const double progress = std::clamp(timer / static_cast<double>(duration), 0.0, 1.0);
        // From 0 to 100 in 0.5 seconds, mid is 50, and at 0.25 seconds the text shows 50 + 0.5 *
        // 50 = 75.
        show(Engine::Floor(mid + progress * (static_cast<double>(endValue) - mid)));
        co_await Engine::Delay(UPDATE_INTERVAL, token);
        timer += Engine::App().time.frameLength;
    }
    // The loop ends before progress reaches 1, so the exact end value is shown here. With a
    // duration of 0 the loop is skipped.
    show(endValue);
}
}  // namespace VelmorGames::Widgets
