// One ad of each format, kept loaded. It knows how ads are asked for again and who is waiting for the one on
// the screen, and nothing of any ad network: a subclass brings that, and tells it what happens by calling the
// On…Event functions on the main thread.
//
// An ad that could not be loaded is asked for again after 2, 4, 8 … 64 seconds of real time: the offers of ads
// stand on screens that pause the game.
#pragma once
#include "engine/core/Component.h"
#include "packages/logging/Log.h"
#include "packages/services/ads/PlacementDesc.h"

namespace VelmorGames {
class AdsBaseBehaviour : public Engine::Component {
public:
    using Completed = std::function<void(bool)>;
    std::function<void(Log::LogLevel, const std::string&)>
        HandleLog;  // hears every line before it is written

    // Ends when the network has started, and its first ads are on their way.
    Engine::Task<> InitializeAsync(std::vector<PlacementDesc> placements);
    bool IsInitialized() const { return _isInitialized; }

    void Load(AdFormat format);  // an interstitial or a rewarded video
    // Whether one could be on the screen at once. While one is there, it is not.
    bool CanShow(AdFormat format);
    bool IsShowing() const { return static_cast<bool>(_onCompleteToShow); }
    // Tells once how it ended. False also when it does not come to the screen, or another one is there.
    void Show(AdFormat format, Completed completed);

    void LoadBanner(bool isBottom);
    void ShowBanner(bool visible);
    void DestroyBanner();

    PageLoadState GetLoadState(AdFormat format) const;  // None without a placement
    void SetLoadState(AdFormat format, PageLoadState state);

    // What the network tells.
    void OnInterstitialLoadedEvent();
    void OnInterstitialFailedEvent(const std::string& errorCode);
    void OnInterstitialFailedToDisplayEvent(const std::string& errorCode);
    void OnInterstitialDismissedEvent();
    void OnInterstitialRevenuePaidEvent();
    void OnInterstitialExpiredEvent();
    void OnRewardedVideoLoadedEvent();
    void OnRewardedVideoFailedEvent(const std::string& errorCode);
    void OnRewardedAdFailedToDisplayEvent(const std::string& errorCode);
    void OnRewardedVideoClosedEvent();
    void OnRewardedAdDismissedEvent();
    void OnRewardedAdReceivedRewardEvent();
    void OnRewardedAdRevenuePaidEvent();
    void OnRewardedVideoExpiredEvent();
    void OnBannerLoadedEvent();
    void OnBannerFailedEvent(const std::string& errorCode);
    void OnBannerClickedEvent();
    void OnBannerRevenuePaidEvent();
    void OnDisplayedEvent(AdFormat format);
    // Whoever counts the revenue of ads begins here.
    void TrackAdRevenue(double revenue, const std::string& networkName, const std::string& unit,
                        const std::string& placement);

protected:
    // Begins to listen and to start; IsReady tells when the network can load.
    virtual void OnInitialize() = 0;
    virtual bool IsReady() const = 0;
    virtual void OnLoadInterstitial(const std::string& placementId) = 0;
    virtual void OnShowInterstitialAd(const std::string& placementId) = 0;
    virtual bool IsInterstitialReady(const std::string& placementId) = 0;
    virtual void OnLoadRewardedAd(const std::string& placementId) = 0;
    virtual void OnShowRewardedAd(const std::string& placementId) = 0;
    virtual bool IsRewardedAdReady(const std::string& placementId) = 0;
    virtual void OnLoadBanner(const std::string& placementId, bool isBottom) = 0;
    virtual void OnShowBanner(const std::string& placementId, bool visible) = 0;
    virtual void OnDestroyBanner(const std::string& placementId) = 0;

    void LogVerbose(const std::string& message) { Write(Log::LogLevel::Verbose, message); }
    void LogDebug(const std::string& message) { Write(Log::LogLevel::Debug, message); }
    void LogInfo(const std::string& message) { Write(Log::LogLevel::Information, message); }
    void LogWarning(const std::string& message) { Write(Log::LogLevel::Warning, message); }
    void LogError(const std::string& message) const;

private:
    void Write(Log::LogLevel level, const std::string& message) const;
    const PlacementDesc* Find(AdFormat format) const;
    void Preload();
    void LoadAgain(AdFormat format);
    Engine::Task<> LoadLater(AdFormat format, std::string errorCode);
    Engine::Task<> GiveUpUnlessDisplayed(long show);
    void Complete(bool isRewarded);

    std::map<AdFormat, PlacementDesc> PlacementDict;
    std::map<AdFormat, int> _retryAttempts;  // loads that failed in a row
    Completed _onCompleteToShow;             // of the ad on the screen, or on its way there
    long _shows = 0;
    bool _isDisplayed = false, _isRewarded = false, _isInitialized = false;

    BOOST_DESCRIBE_CLASS(AdsBaseBehaviour, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
