// Helpers for tweens: control all tween animations of an object at once, and count numbers in texts.
//
//     TweenExt::DORestartAll(*_stampAni);
//     TweenExt::DOTextInt(*_textAmount, 0, reward, 1);
#pragma once
#include <cstdint>
#include "engine/animation/TweenAnimation.h"
#include "engine/base/Format.h"

namespace VelmorGames {
// A component that shows a text, on a screen or in the world.
template <class T>
concept TextWidget = std::derived_from<T, Engine::Component> && requires(T& widget) {
    widget.SetText(std::string());
};

class TweenExt {
public:
    // These affect all tween animations on the same object, in their order, but not those on children.
    // Animations that are switched off have no tween and are skipped.
    static void DOPlayAll(Engine::TweenAnimation& animation);
    static void DORewindAll(Engine::TweenAnimation& animation);  // to the time before their delays
    // Returns the tween of the first animation, or of the last. If that one has none,
    // the result is not running.
    static Engine::Tweening DORestartAll(Engine::TweenAnimation& animation, bool includeDelay = true,
                                         bool firstReturn = true);
    static void DORestartAllByIdEx(Engine::TweenAnimation& animation, const std::string& id);

    // Counts from the first number to the second. `how` is a format with one placeholder, or a function
    // that converts the number to a text.
    template <TextWidget W, class How = std::string>
    static Engine::Tweening DOTextInt(W& text, int beginValue, int endValue, float duration,
                                      How how = "{0:N0}") {
        return Count(text, beginValue, endValue, duration, std::move(how));
    }

    // ---- unused in Brisel
    static void DOSmoothRewindAll(Engine::TweenAnimation& animation);
    static void DOPlayForwardsAll(Engine::TweenAnimation& animation);
    static void DOPlayBackwardsAll(Engine::TweenAnimation& animation);
    template <TextWidget W, class How = std::string>
    static Engine::Tweening DOTextLong(W& text, std::int64_t initialValue, std::int64_t finalValue,
                                       float duration, How how = "{0:N0}") {
        return Count(text, initialValue, finalValue, duration, std::move(how));
    }
    template <TextWidget W, class How = std::string>
    static Engine::Tweening DOTextFloat(W& text, float initialValue, float finalValue, float duration,
                                        How how = "{0:N2}") {
        return Count(text, initialValue, finalValue, duration, std::move(how));
    }
    template <TextWidget W, class How = std::string>
    static Engine::Tweening DOTextDouble(W& text, double initialValue, double finalValue, float duration,
                                         How how = "{0:N2}") {
        return Count(text, initialValue, finalValue, duration, std::move(how));
    }

private:
    template <class W, class V, class How>
    static Engine::Tweening Count(W& text, V from, V to, float duration, How how) {
        if constexpr (std::convertible_to<How, std::string>) {
            return Count(text, from, to, duration,
                         [format = std::string(how)](V value) { return Engine::Format(format, value); });
        } else {
            return Engine::TweenNumber(text, from, to, duration,
                                       [&text, how = std::move(how)](V value) { text.SetText(how(value)); });
        }
    }
};
}  // namespace VelmorGames
