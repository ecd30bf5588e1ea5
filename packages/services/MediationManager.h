// Ads: rewarded videos, interstitials and a banner. One of each kind is kept loaded;
// whoever asks for one hears exactly once how it ended, on the main thread. What the
// player is told when there is no network or no ad yet is the game's business: it sets hooks.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include <vector>
#include "engine/core/Task.h"
#include "engine/device/providers/AdProvider.h"

namespace VelmorGames {
enum class PageLoadState { None, Ready, Closed, Loading, NotLoading, NoFill, Error };
BOOST_DESCRIBE_ENUM(PageLoadState, None, Ready, Closed, Loading, NotLoading, NoFill, Error)

enum class AdFormat { None, Banner, Interstitial, RewardedVideo };

class MediationManager {
public:
    using Completed = std::function<void(bool)>;
    using Hook = std::function<Engine::Task<>()>;
    struct Placement {
        std::string Id;  // the ad network's
        AdFormat Format = AdFormat::None;
        PageLoadState LoadState = PageLoadState::NotLoading;
        int failures = 0;  // loads that failed in a row
    };

    Hook HandlePopupNetworkError, HandlePopupPreparing;
    Completed HandleLoadBannerCompleted;
    // An ad covers the game: the pause that follows is its.
    bool WouldHaveBeenBackgroundModeBecauseOfThis = false;

    void Start(std::vector<Placement> placements);  // one of each kind at most; begins to load
    void ShowRewardVideo(std::string pageName, Completed completed);
    // True also when there is none to show, or the last one was a moment ago: nobody waits for it.
    void ShowInterstitial(const std::string& pageName, Completed completed);
    void SetInterstitialAdCoolTime(double seconds);
    Engine::Task<> LoadBannerAsync(bool show, bool isBottom);  // waits for a network
    void ShowBanner(bool visible);
    PageLoadState GetLoadState(AdFormat format) const;  // None without a placement

private:
    Engine::Task<> ShowAsync(std::string pageName, Completed completed);
    void Show(const Placement& placement, Completed completed);
    void OnAdEvent(const Engine::AdEvent& event);
    void Load(Placement& placement);
    void LoadLater(Placement& placement);
    void Finish(Placement& placement, bool watched);
    Placement* Find(AdFormat format);

    std::vector<Placement> _placements;
    Completed _completed;  // of the ad on the screen
    bool _rewarded = false;
    double _interstitialAdCoolTime = 120;  // real seconds, as the next
    double _nextInterstitial = 0;
};
}  // namespace VelmorGames
