// Keeps one ad of each format loaded, and shows it on request. This class handles retries, timeouts and
// callbacks. A subclass connects it to an ad network, and calls the On…Event functions on the main thread.
//
// A failed load is retried after 2, 4, 8 … 64 seconds of real time, because ads are offered on screens that
// pause the game. If the network does not reply, or an ad expires without an event, it is loaded again after
// a minute.
//
// The game is paused while an ad covers it. If an ad does not appear or does not end, the player can request
// the next one after a timeout. If the first ad ends after all, its reward is still granted.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Reactive.h"
#include "packages/logging/Log.h"
#include "packages/services/ads/PlacementDesc.h"

namespace VelmorGames {
class AdsBaseBehaviour : public Engine::Component {
public:
    using Completed = std::function<void(bool)>;
    // Receives each line before it is logged.
    std::function<void(Log::LogLevel, const std::string&)> HandleLog;

    // Completes when the network has started and the first ads are loading.
    Engine::Task<> InitializeAsync(std::vector<PlacementDesc> placements);
    bool IsInitialized() const { return _isInitialized; }

    void Load(AdFormat format);  // an interstitial or a rewarded ad
    // Returns true if an ad can appear immediately; false while another one is in progress.
    bool CanShow(AdFormat format) const;
    bool IsAboutToShow() const;  // an ad was requested less than a second ago
    // Calls back once with the result: false also if no ad is ready, but true if the format has no placement.
    // Does not call back for a rewarded ad that never ends.
    void Show(AdFormat format, Completed completed);
    std::function<void()> HandleRewardedTimeout;  // a rewarded ad does not appear, or does not end

    void LoadBanner(bool isBottom);
    void ShowBanner(bool visible);
    void DestroyBanner();

    PageLoadState GetLoadState(AdFormat format) const;  // None if the format has no placement
    void SetLoadState(AdFormat format, PageLoadState state);

    // Events of the network; called by the subclass.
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
    // Does nothing yet: connect a service here that tracks the revenue of ads.
    void TrackAdRevenue(double revenue, const std::string& networkName, const std::string& unit,
                        const std::string& placement);

    // ---- unused in Brisel
    void InvokeInUpdate(const Engine::Event<>& event);  // in a later frame
    void SafeCompleteToShow();  // completes the latest request without waiting for its ad

protected:
    // Registers the listener and starts the network. Called again every minute until IsReady returns true.
    virtual void OnInitialize() = 0;
    virtual bool IsReady() const = 0;
    virtual void OnLoadInterstitial(const std::string& placementId) = 0;
    virtual void OnShowInterstitialAd(const std::string& placementId) = 0;
    virtual bool IsInterstitialReady(const std::string& placementId) const = 0;
    virtual void OnLoadRewardedAd(const std::string& placementId) = 0;
    virtual void OnShowRewardedAd(const std::string& placementId) = 0;
    virtual bool IsRewardedAdReady(const std::string& placementId) const = 0;
    virtual void OnLoadBanner(const std::string& placementId, bool isBottom) = 0;
    virtual void OnShowBanner(const std::string& placementId, bool visible) = 0;
    virtual void OnDestroyBanner(const std::string& placementId) = 0;

    void LogVerbose(const std::string& message) { Write(Log::LogLevel::Verbose, message); }  // unused in Brisel
    void LogDebug(const std::string& message) { Write(Log::LogLevel::Debug, message); }
    void LogInfo(const std::string& message) { Write(Log::LogLevel::Information, message); }
    void LogWarning(const std::string& message) { Write(Log::LogLevel::Warning, message); }
    void LogError(const std::string& message) const;

private:
    void Write(Log::LogLevel level, const std::string& message) const;
    const PlacementDesc* Find(AdFormat format) const;
    void Preload();
    void StartLoading(AdFormat format);
    Engine::Task<> ReloadAfter(AdFormat format, double seconds);
    bool IsLoaded(AdFormat format) const;
    void OnLoaded(AdFormat format);
    void OnLoadFailed(AdFormat format, const std::string& errorCode);
    void OnDisplayFailed(AdFormat format);
    void OnDismissed(AdFormat format);
    Engine::Task<> StartTimeout(double seconds);
    void OnTimeout();
    void FinishAd();
    void Complete(AdFormat format, bool isDone);

    struct Loading {
        bool isPending = false;
        int failures = 0;       // in a row
        long newestReload = 0;  // number of the newest scheduled reload; older ones are ignored
    };
    struct Request {
        AdFormat format;
        Completed completed;
    };
    std::map<AdFormat, PlacementDesc> PlacementDict;
    std::map<AdFormat, Loading> _loadings;
    std::vector<Request> _requests;  // shown, but not completed; newest last
    // The ad that is on the screen or about to appear.
    AdFormat _current = AdFormat::None;
    bool _isDisplayed = false, _isRewarded = false;
    double _requestedAt = 0;  // real time of the last request, in seconds
    long _newestTimeout = 0;  // number of the newest timeout; older ones are ignored
    bool _isInitialized = false;

    BOOST_DESCRIBE_CLASS(AdsBaseBehaviour, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
