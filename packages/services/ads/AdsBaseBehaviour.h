// One ad of each format, kept loaded. It knows how ads are asked for again and who is waiting for the one on
// the screen, and nothing of any ad network: a subclass brings that, and tells it what happens by calling the
// On…Event functions on the main thread.
//
// An ad that could not be loaded is asked for again after 2, 4, 8 … 64 seconds of real time, since the offers of
// ads stand on screens that pause the game; one of which nothing is heard, or that has expired without a word, after a
// minute.
//
// While an ad stands in front of the game, the game rests. One that does not come, or does not end, holds up
// nobody: after a while the player can ask for the next one. Should it come after all, whoever has asked for it gets
// his reward all the same.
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
    // Whether one could be on the screen at once. While one is under way, it is not.
    bool CanShow(AdFormat format) const;
    bool IsAboutToShow() const;  // one has been asked for a moment ago
    // Tells once how it ended: false also when it is refused. Of a rewarded video that never ends, nothing.
    void Show(AdFormat format, Completed completed);
    std::function<void()> HandleSilence;  // a rewarded video does not come, or does not end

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
    virtual bool IsInterstitialReady(const std::string& placementId) const = 0;
    virtual void OnLoadRewardedAd(const std::string& placementId) = 0;
    virtual void OnShowRewardedAd(const std::string& placementId) = 0;
    virtual bool IsRewardedAdReady(const std::string& placementId) const = 0;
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
    Engine::Task<> LoadLater(AdFormat format, double seconds);
    bool IsThere(AdFormat format) const;
    void OnLoaded(AdFormat format);
    void OnLoadFailed(AdFormat format, const std::string& errorCode);
    void OnDisplayFailed(AdFormat format);
    void OnDismissed(AdFormat format);
    Engine::Task<> GiveUpAfter(double seconds);
    void GiveUp();
    void GoOn();
    void Complete(AdFormat format, bool isDone);

    struct Loading {
        bool isUnderWay = false;
        int failures = 0;  // in a row
        long plans = 0;    // to ask again; the newest one counts
    };
    struct Request {
        AdFormat format;
        Completed completed;
    };
    std::map<AdFormat, PlacementDesc> PlacementDict;
    std::map<AdFormat, Loading> _loadings;
    std::vector<Request> _requests;  // those of which no end has been told, the newest last
    // The ad on the screen, or on its way there.
    AdFormat _underWay = AdFormat::None;
    bool _isDisplayed = false, _isRewarded = false;
    double _askedFor = 0;  // real seconds
    long _signs = 0;       // that the network has given of it
    bool _isInitialized = false;

    BOOST_DESCRIBE_CLASS(AdsBaseBehaviour, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
