// Ads without a picture: each one counts as watched after a moment.
#pragma once
#include <set>
#include "engine/device/providers/AdProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
// Load and Show read the settings below when they are called, not when the listener is told, so a
// test sets them beforehand.
class SimulatedAds : public AdProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    // CLOSED_EARLY displays and hides a rewarded ad without REWARDED; BROKEN makes Show fail even
    // for a loaded unit.
    enum Outcome { WATCHED, CLOSED_EARLY, BROKEN } outcome = WATCHED;
    bool loads = true;
    double length = 0.5;  // real seconds

    void Start(Listener listener) override;
    void Load(AdKind ad, const std::string& unit) override;
    bool IsReady(AdKind, const std::string& unit) const override { return _ready.contains(unit); }
    void Show(AdKind ad, const std::string& unit) override;
    void LoadBanner(const std::string& unit, bool atBottom) override;
    void ShowBanner(const std::string&, bool) override {}
    void DestroyBanner(const std::string& unit) override { _ready.erase(unit); }

private:
    void Tell(AdEvent event, double later = 0);

    Listener _listener;
    // Units that were loaded and have since been neither shown nor destroyed, banners included.
    std::set<std::string> _ready;
};
}  // namespace Engine
