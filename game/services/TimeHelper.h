// The time that counts in the game: the backend's, not the device's. Until a
// sign-in tells it, it runs from the device's clock at first use; from then
// on only real time moves it, so turning the device's clock gains nothing.
//
// And timers by name, in real time. Each tells the seconds that are left, or gone,
// at once and then every intervalTime, and when it is over.
#pragma once
#include <string>
#include "engine/base/DateTime.h"
#include "engine/core/Reactive.h"

namespace Brisel::Helper {
class TimeHelper {
public:
    static Engine::DateTime GetServerTimeUtc();  // for everything compared or stored; has no kind
    static Engine::DateTime Now();               // the same moment on the clock of the device's time zone

    using NextAction = std::function<void(double seconds)>;
    using CompleteAction = std::function<void()>;
    // Those who listen to one timer; either action may be missing.
    struct TimeCheckListener {
        Engine::Subscription next, complete;
    };

    // A timer that runs under the same name ends in silence. Without a name nothing happens.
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
    static void Unregister(const std::string& key);  // its end is told to nobody
};
}  // namespace Brisel::Helper
