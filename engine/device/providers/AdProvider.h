// Advertisements: rewarded videos, interstitials and banners, each known by the id of its unit.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>

namespace Engine {
enum class AdKind { Banner, Interstitial, Rewarded };

struct AdEvent {
    // STARTED: the ad network is ready to load ads. Each ad that is shown sends DISPLAYED, then REWARDED if
    // it was watched to its end, then HIDDEN; or only DISPLAY_FAILED. From DISPLAYED to HIDDEN the ad covers
    // the game, which is paused automatically. EXPIRED: a loaded ad was not shown in time.
    enum Kind {
        STARTED,
        LOADED,
        LOAD_FAILED,
        EXPIRED,
        DISPLAYED,
        DISPLAY_FAILED,
        CLICKED,
        PAID,
        REWARDED,
        HIDDEN
    } kind;
    BOOST_DESCRIBE_NESTED_ENUM(Kind, STARTED, LOADED, LOAD_FAILED, EXPIRED, DISPLAYED, DISPLAY_FAILED,
                               CLICKED, PAID, REWARDED, HIDDEN)
    AdKind ad = AdKind::Rewarded;
    std::string unit;
    std::string error;   // LOAD_FAILED, DISPLAY_FAILED
    double revenue = 0;  // PAID, with the two below
    std::string network, placement;
};

class AdProvider {
public:
    using Listener = std::function<void(const AdEvent&)>;
    virtual ~AdProvider() = default;
    // The listener is called on any thread. Called again if the ad network does not respond.
    virtual void Start(Listener listener) = 0;
    virtual void Load(AdKind ad, const std::string& unit) = 0;
    virtual bool IsReady(AdKind ad, const std::string& unit) const = 0;
    virtual void Show(AdKind ad, const std::string& unit) = 0;  // interstitials and rewarded videos

    // The banner is on an opaque black background, centred at the lower or the upper edge.
    virtual void LoadBanner(const std::string& unit, bool atBottom) = 0;
    virtual void ShowBanner(const std::string& unit, bool visible) = 0;
    virtual void DestroyBanner(const std::string& unit) = 0;
};
}  // namespace Engine
