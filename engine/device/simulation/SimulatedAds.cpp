/*
 * Plays the life of an advertisement as a series of queued events. Load marks a unit as ready at
 * once but tells the listener later; Show uses that readiness up, then reports display, reward and
 * hiding. Start must come first, because the queued answers call the listener without a check.
 */
#include "engine/device/simulation/SimulatedAds.h"

namespace Engine {
void SimulatedAds::Tell(AdEvent event, double later) {
    Answer([this, event = std::move(event)] { _listener(event); }, later);
}

void SimulatedAds::Start(Listener listener) {
    _listener = std::move(listener);
    Tell({.kind = AdEvent::STARTED});
}

void SimulatedAds::Load(AdKind ad, const std::string& unit) {
    if (loads) _ready.insert(unit);
    Tell({.kind = loads ? AdEvent::LOADED : AdEvent::LOAD_FAILED,
          .ad = ad,
          .unit = unit,
          .error = loads ? "" : "NoFill"});
}

void SimulatedAds::Show(AdKind ad, const std::string& unit) {
    Note(Deed::AD, unit);
    // The erasure stands first, so that a unit is used up even if the outcome is BROKEN.
    if (_ready.erase(unit) == 0 || outcome == BROKEN) {
        return Tell({.kind = AdEvent::DISPLAY_FAILED, .ad = ad, .unit = unit, .error = "AdDisplayFailed"});
    }
    Tell({.kind = AdEvent::DISPLAYED, .ad = ad, .unit = unit});
    // With no delay and a length of 0.5, DISPLAYED is due at once, and REWARDED and HIDDEN half a
    // second later.
    if (ad == AdKind::Rewarded && outcome == WATCHED)
        Tell({.kind = AdEvent::REWARDED, .ad = ad, .unit = unit}, length);
    Tell({.kind = AdEvent::HIDDEN, .ad = ad, .unit = unit}, length);
}

void SimulatedAds::LoadBanner(const std::string& unit, bool) { Load(AdKind::Banner, unit); }
}  // namespace Engine
