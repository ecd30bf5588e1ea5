/*
 * Imitates the course of an ad by events. Load and Show schedule their work with a delay, and
 * Report passes each result to the listener given to Start. The set _ready links them: a
 * successful load adds the unit, and displaying, expiring or destroying it takes it out.
 */
#include "simulation/SimulatedAds.h"
#include "engine/base/Format.h"

namespace Engine {
void SimulatedAds::Report(AdEvent::Kind kind, AdKind ad, const std::string& unit, const std::string& error) {
    CallBack(ToText(kind), [this, event = AdEvent{.kind = kind, .ad = ad, .unit = unit, .error = error}] {
        if (_listener) _listener(event);
    });
}

void SimulatedAds::Start(Listener listener) {
    _listener = std::move(listener);
    Later([this] { Report(AdEvent::STARTED, {}, ""); }, DelayRange{0.2, 0.6});
}

void SimulatedAds::Load(AdKind ad, const std::string& unit) {
    const auto load = [this, ad, unit] {
        // Checked after the delay, so a connection lost while loading counts. Being offline takes
        // precedence over NoFill.
        const bool isOnline = _simulation.IsOnline();
        if (!loads || !isOnline)
            return Report(AdEvent::LOAD_FAILED, ad, unit, isOnline ? "NoFill" : "NoNetwork");
        // Comes before the report, so that a listener that asks IsReady at once gets true.
        _ready.insert(unit);
        Report(AdEvent::LOADED, ad, unit);
    };
    Later(load, DelayRange{1, 3});
}

void SimulatedAds::Expire(AdKind ad, const std::string& unit) {
    if (_ready.erase(unit) > 0) Report(AdEvent::EXPIRED, ad, unit);
}

void SimulatedAds::LoadBanner(const std::string& unit, bool) { Load(AdKind::Banner, unit); }

void SimulatedAds::Show(AdKind ad, const std::string& unit) {
    Note(RecordedCall::AD, unit);
    Later([this, ad, unit] { Display(ad, unit); }, DelayRange{0.1, 0.3});
}

// REWARDED comes before HIDDEN.
void SimulatedAds::Display(AdKind ad, const std::string& unit) {
    // Erasing is both the check and the use: each display needs a new load, even after BROKEN.
    if (_ready.erase(unit) == 0 || outcome == BROKEN)
        return Report(AdEvent::DISPLAY_FAILED, ad, unit, "AdDisplayFailed");
    Report(AdEvent::DISPLAYED, ad, unit);
    if (outcome == BREAKS_OFF) return Report(AdEvent::DISPLAY_FAILED, ad, unit, "AdDisplayFailed");
    const auto end = [this, ad, unit](bool isWatched) {
        if (isWatched && ad == AdKind::Rewarded) Report(AdEvent::REWARDED, ad, unit);
        Report(AdEvent::HIDDEN, ad, unit);
    };
    if (_simulation.user) return _simulation.user->ShowAd(end);
    // The outcome is fixed when the ad appears; changing it during the ad has no effect.
    Later([end, isWatched = outcome == WATCHED] { end(isWatched); }, length);
}
}  // namespace Engine
