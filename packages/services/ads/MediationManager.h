// Decides whether an ad may be shown, and calls back once with the result. The game sets hooks that inform the
// player if there is no network or no ad yet.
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
    // Set when an ad is shown, which pauses the game. Stays set.
    bool WouldHaveBeenBackgroundModeBecauseOfThis = false;

    Engine::Task<bool> InitializeAsync(std::vector<PlacementDesc> placements);  // one of each format at most
    bool Initialized() const;

    // The page name is only logged.
    void ShowRewardVideo(const std::string& pageName, Completed completed);
    Engine::Task<> ShowRewardVideoAsync(std::string pageName, Completed completed);
    // Calls back with true also if there is no ad, or during the cooldown: the game simply continues.
    void ShowInterstitial(const std::string& pageName, const Completed& completed);

    Engine::Task<> LoadBannerAsync(bool show, bool isBottom);  // waits for a network
    void ShowBanner(bool visible);
    void DestroyBanner();

    PageLoadState GetLoadState(AdFormat adFormat) const;  // None: no placement; NotLoading: not started
    Engine::Task<> PopupNetworkErrorAsync() const;
    Engine::Task<> PopupPreparingAsync() const;

    // ---- unused in Brisel
    void SetInterstitialAdCoolTime(double seconds);  // also ends the current cooldown

private:
    void Show(AdFormat format, const Completed& completed);

    Engine::Ref<AdsBaseBehaviour> _advertisementMediation;
    double _interstitialAdCoolTime = 120;               // real seconds
    double _lastAdCoolTime = -_interstitialAdCoolTime;  // real time of the last request for an interstitial
    bool _isShowBanner = false;
};
}  // namespace VelmorGames
