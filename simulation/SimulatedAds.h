// An ad network that always has an ad. If there is a window, the ad is shown there; banners are never shown.
#pragma once
#include <set>
#include "engine/device/providers/AdProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedAds : public AdProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    // BROKEN: the ad does not appear; BREAKS_OFF: it fails after it has appeared. If the simulation has a
    // ServiceUser, the user decides between WATCHED and CLOSED_EARLY instead.
    enum Outcome { WATCHED, CLOSED_EARLY, BROKEN, BREAKS_OFF } outcome = WATCHED;
    bool loads = true;
    double length = 0.5;  // real seconds; duration of an ad without a ServiceUser

    void Start(Listener listener) override;
    void Load(AdKind ad, const std::string& unit) override;
    bool IsReady(AdKind, const std::string& unit) const override { return _ready.contains(unit); }
    void Show(AdKind ad, const std::string& unit) override;
    void LoadBanner(const std::string& unit, bool atBottom) override;
    void ShowBanner(const std::string&, bool) override {}
    void DestroyBanner(const std::string& unit) override { _ready.erase(unit); }
    void Expire(AdKind ad, const std::string& unit);  // as if it had been loaded too long ago

private:
    void Report(AdEvent::Kind kind, AdKind ad, const std::string& unit, const std::string& error = "");
    void Display(AdKind ad, const std::string& unit);

    Listener _listener;
    std::set<std::string> _ready;
};
}  // namespace Engine
