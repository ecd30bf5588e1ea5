// Timers by name, in real time. A timer reports the remaining or elapsed seconds at once and then every
// intervalTime, and its end.
#pragma once
#include <string>
#include "engine/core/Reactive.h"

namespace Brisel::Helper {
class NamedTimers {
public:
    using NextAction = std::function<void(double seconds)>;
    using CompleteAction = std::function<void()>;
    // The subscriptions to a timer; either may be missing.
    struct TimeCheckListener {
        Engine::Subscription next, complete;
    };

    // Replaces a running timer of the same name without calling its completeAction. Does nothing if the name
    // is empty.
    static TimeCheckListener RegisterRemainingTimeEvent(const std::string& key, double completeTime,
                                                        NextAction nextAction, CompleteAction completeAction,
                                                        double intervalTime);
    static TimeCheckListener RegisterElapsedTimeEvent(const std::string& key, double completeTime,
                                                      NextAction nextAction, CompleteAction completeAction,
                                                      double intervalTime);
    static bool HasTimeCheckEvent(const std::string& key);
    static TimeCheckListener AddTimeCheckEvent(const std::string& key, NextAction nextAction,
                                               CompleteAction completeAction);
    static void RemoveTimeCheckEvent(const TimeCheckListener& listener);
    static void Unregister(const std::string& key);  // stops the timer without calling completeAction
};
}  // namespace Brisel::Helper
