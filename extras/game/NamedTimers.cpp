/*
 * Runs each named timer as a coroutine that reports to its listeners, waits and checks the clock
 * again. The map of running timers belongs to the application, and its entry for a name decides
 * which timer is current. Stopping or replacing a timer only changes that entry; the coroutine
 * notices after its current wait and ends silently. Listeners can join as long as the entry
 * exists.
 */
#include "extras/game/NamedTimers.h"
#include <map>
#include "engine/core/Application.h"

namespace Brisel::Helper {
using Listener = NamedTimers::TimeCheckListener;

namespace {
constexpr double TOLERANCE = 1e-6;  // seconds by which a frame may miss a full interval
struct TimeCheckData {
    Engine::Event<double> NextEvent;
    Engine::Event<> CompleteEvent;
};
struct TimeChecks {
    std::map<std::string, std::shared_ptr<TimeCheckData>> byKey;
};
auto& Timers() { return Engine::App().Get<TimeChecks>().byKey; }

// Compares the timer itself as well as the name, since a newer timer may have taken the same name.
bool IsRunning(const std::string& key, const std::shared_ptr<TimeCheckData>& timer) {
    const auto found = Timers().find(key);
    return found != Timers().end() && found->second == timer;
}

Listener Register(const std::string& key, double completeTime, NamedTimers::NextAction nextAction,
                  NamedTimers::CompleteAction completeAction, double intervalTime, bool countsDown) {
    if (key.empty()) return {};
    // Overwriting the entry is what ends an older timer of this name: its coroutine no longer
    // finds itself in the map.
    const auto timer = Timers()[key] = std::make_shared<TimeCheckData>();
    // Subscribed before the coroutine starts, or the first report would be missed.
    const Listener listener =
        NamedTimers::AddTimeCheckEvent(key, std::move(nextAction), std::move(completeAction));
    Engine::App().Run([=]() -> Engine::Task<> {
        const double start = Engine::RealSeconds();
        // The time is measured from the start, so late frames don't add up. With completeTime 2.5
        // and intervalTime 1, reports come at about 0, 1 and 2 seconds, and the end at about 3,
        // the first check past 2.5.
        for (double gone = 0; gone < completeTime - TOLERANCE; gone = Engine::RealSeconds() - start) {
            // A countdown of 3 seconds in steps of 1 reports about 3, 2 and 1; 0 is not reported,
            // as the loop has ended by then.
            timer->NextEvent.Emit(countsDown ? completeTime - gone : gone);
            co_await Engine::Delay(intervalTime, Engine::Clock::Real);
            if (!IsRunning(key, timer)) co_return;
        }
        // Erased before the event, so that a completeAction can register the same name again
        // without losing the new timer. The captured pointer keeps the events alive.
        Timers().erase(key);
        timer->CompleteEvent.Emit();
    });
    return listener;
}
}  // namespace

Listener NamedTimers::RegisterRemainingTimeEvent(const std::string& key, double completeTime,
                                                 NextAction nextAction, CompleteAction completeAction,
                                                 double intervalTime) {
    return Register(key, completeTime, std::move(nextAction), std::move(completeAction), intervalTime, true);
}

Listener NamedTimers::RegisterElapsedTimeEvent(const std::string& key, double completeTime,
                                               NextAction nextAction, CompleteAction completeAction,
                                               double intervalTime) {
    return Register(key, completeTime, std::move(nextAction), std::move(completeAction), intervalTime, false);
}

bool NamedTimers::HasTimeCheckEvent(const std::string& key) { return Timers().contains(key); }

Listener NamedTimers::AddTimeCheckEvent(const std::string& key, NextAction nextAction,
                                        CompleteAction completeAction) {
    const auto found = Timers().find(key);
    // No timer of this name: the listener returned has no subscriptions.
    if (found == Timers().end()) return {};
    Listener listener;
    if (nextAction) listener.next = found->second->NextEvent.SubscribeForever(std::move(nextAction));
    if (completeAction)
        listener.complete = found->second->CompleteEvent.SubscribeForever(std::move(completeAction));
    return listener;
}

void NamedTimers::RemoveTimeCheckEvent(const Listener& listener) {
    listener.next.Dispose();
    listener.complete.Dispose();
}

void NamedTimers::Unregister(const std::string& key) { Timers().erase(key); }
}  // namespace Brisel::Helper
