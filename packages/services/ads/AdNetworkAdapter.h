// Connects AdsBaseBehaviour to the device's ad network.
#pragma once
#include "packages/services/ads/AdsBaseBehaviour.h"

namespace Engine {
struct AdEvent;
}

namespace VelmorGames {
// Holds no placements itself; the base class passes the id with each request. The overrides are
// protected, so callers go through the public functions of the base class, which check the state
// first.
class AdNetworkAdapter : public AdsBaseBehaviour {
protected:
    void OnInitialize() override;
    bool IsReady() const override { return _isReady; }
    void OnLoadInterstitial(const std::string& placementId) override;
    void OnShowInterstitialAd(const std::string& placementId) override;
    bool IsInterstitialReady(const std::string& placementId) const override;
    void OnLoadRewardedAd(const std::string& placementId) override;
    void OnShowRewardedAd(const std::string& placementId) override;
    bool IsRewardedAdReady(const std::string& placementId) const override;
    void OnLoadBanner(const std::string& placementId, bool isBottom) override;
    void OnShowBanner(const std::string& placementId, bool visible) override;
    void OnDestroyBanner(const std::string& placementId) override;

private:
    // Entry point for everything the provider reports; the three functions below it each serve one
    // ad kind.
    void OnAdEvent(const Engine::AdEvent& event);
    void OnInterstitialEvent(const Engine::AdEvent& event);
    void OnRewardedEvent(const Engine::AdEvent& event);
    void OnBannerEvent(const Engine::AdEvent& event);
    void OnPaid(const Engine::AdEvent& event);

    // Set by the STARTED event and never cleared, so IsReady stays true from then on.
    bool _isReady = false;

    BOOST_DESCRIBE_CLASS(AdNetworkAdapter, (AdsBaseBehaviour), (), (), ())
};
}  // namespace VelmorGames
