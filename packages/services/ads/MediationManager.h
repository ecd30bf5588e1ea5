// Decides whether an ad may be shown at all. Whoever asks for one hears once how it ended, as soon as the ad network
// tells. What the player is told when there is no network or no ad yet is the game's business: it sets hooks.
#pragma once
#include <functional>
#include "engine/core/Task.h"
#include "packages/services/ads/AdsBaseBehaviour.h"

namespace VelmorGames {
class MediationManager {
public:
    using Completed = std::function<void(bool)>;
    using PopupDialogBox = std::function<Engine::Task<>()>;

    PopupDialogBox HandlePopupNetworkError, HandlePopupPreparing;
    Completed HandleLoadBannerCompleted;
    // An ad covers the game: the pause that follows is its.
    bool WouldHaveBeenBackgroundModeBecauseOfThis = false;

    Engine::Task<bool> InitializeAsync(std::vector<PlacementDesc> placements);  // one of each format at most
    bool Initialized() const;

    // The name is for the log alone.
    void ShowRewardVideo(const std::string& pageName, Completed completed);
    Engine::Task<> ShowRewardVideoAsync(std::string pageName, Completed completed);
    // True also when there is none to show, or the last one was a moment ago: nobody waits for it.
    void ShowInterstitial(const std::string& pageName, const Completed& completed);
    void SetInterstitialAdCoolTime(double seconds);  // and the next one may come at once

    Engine::Task<> LoadBannerAsync(bool show, bool isBottom);  // waits for a network
    void ShowBanner(bool visible);
    void DestroyBanner();

    PageLoadState GetLoadState(AdFormat adFormat) const;  // None without a placement
    Engine::Task<> PopupNetworkErrorAsync() const;
    Engine::Task<> PopupPreparingAsync() const;

private:
    void Show(AdFormat format, const Completed& completed);

    Engine::Ref<AdsBaseBehaviour> _advertisementMediation;
    double _interstitialAdCoolTime = 120;  // real seconds
    double _lastAdCoolTime = -120;         // when the last interruption was asked for
    bool _isShowBanner = false;
};
}  // namespace VelmorGames
