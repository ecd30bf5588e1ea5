/*
 * Translates in both directions between the base class and the device's ad provider. Requests go
 * straight to the provider with the matching ad kind. Answers come back through the one listener
 * registered in OnInitialize, and OnAdEvent sorts them first by ad kind, then by event kind, into
 * the On…Event functions of the base class. Apart from the flag that the network has started, no
 * state is kept here: requests, timeouts and retries belong to the base class.
 */
#include "packages/services/ads/AdNetworkAdapter.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/AdProvider.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames {
using Engine::AdEvent;
using Engine::AdKind;
ENGINE_COMPONENT(AdNetworkAdapter)

static Engine::AdProvider& Ads() { return Engine::App().device.Providers().ads; }

// Start also registers the listener, so that no event is missed.
void AdNetworkAdapter::OnInitialize() {
    // The base class may call this again while the network has not started. The listener holds a
    // Ref and tests it, so an event that arrives after the component is gone is dropped.
    Ads().Start(ServiceCallbacks::Always<const AdEvent&>([self = Engine::Ref(this)](const AdEvent& event) {
        if (self) self->OnAdEvent(event);
    }));
}

// ---- requests to the network

void AdNetworkAdapter::OnLoadInterstitial(const std::string& placementId) {
    Ads().Load(AdKind::Interstitial, placementId);
}
void AdNetworkAdapter::OnShowInterstitialAd(const std::string& placementId) {
    // Show has already recorded the request by now. If this returns early, no event follows, and
    // the base class completes the request with false when its display timeout runs out.
    if (!IsInterstitialReady(placementId)) return LogInfo("Interstitial - Ad not ready");
    LogInfo("Interstitial - Showing");
    Ads().Show(AdKind::Interstitial, placementId);
}
bool AdNetworkAdapter::IsInterstitialReady(const std::string& placementId) const {
    return Ads().IsReady(AdKind::Interstitial, placementId);
}
void AdNetworkAdapter::OnLoadRewardedAd(const std::string& placementId) {
    Ads().Load(AdKind::Rewarded, placementId);
}
void AdNetworkAdapter::OnShowRewardedAd(const std::string& placementId) {
    // Needs no check of its own: Show has called CanShow, which asks IsRewardedAdReady, just
    // before.
    Ads().Show(AdKind::Rewarded, placementId);
}
bool AdNetworkAdapter::IsRewardedAdReady(const std::string& placementId) const {
    return Ads().IsReady(AdKind::Rewarded, placementId);
}

void AdNetworkAdapter::OnLoadBanner(const std::string& placementId, bool isBottom) {
    Ads().LoadBanner(placementId, isBottom);
}
void AdNetworkAdapter::OnShowBanner(const std::string& placementId, bool visible) {
    Ads().ShowBanner(placementId, visible);
    LogInfo(visible ? "Banner ad - Show" : "Banner ad - Hide");
}
void AdNetworkAdapter::OnDestroyBanner(const std::string& placementId) { Ads().DestroyBanner(placementId); }

// ---- events from the network

void AdNetworkAdapter::OnAdEvent(const AdEvent& event) {
    // STARTED concerns the whole network, so it is handled before the ad kind is looked at. It
    // sets the flag that InitializeAsync of the base class polls; a repeated one is not logged
    // again.
    if (event.kind == AdEvent::STARTED) {
        if (!std::exchange(_isReady, true)) LogInfo("The ad network has started");
        return;
    }
    if (event.ad == AdKind::Banner) return OnBannerEvent(event);
    // Whatever is neither a banner nor an interstitial is treated as a rewarded ad.
    event.ad == AdKind::Interstitial ? OnInterstitialEvent(event) : OnRewardedEvent(event);
}

void AdNetworkAdapter::OnInterstitialEvent(const AdEvent& event) {
    switch (event.kind) {
        case AdEvent::LOADED:
            return OnInterstitialLoadedEvent();
        case AdEvent::LOAD_FAILED:
            return OnInterstitialFailedEvent(event.error);
        case AdEvent::EXPIRED:
            return OnInterstitialExpiredEvent();
        case AdEvent::DISPLAYED:
            return OnDisplayedEvent(AdFormat::Interstitial);
        case AdEvent::DISPLAY_FAILED:
            return OnInterstitialFailedToDisplayEvent(event.error);
        case AdEvent::HIDDEN:
            return OnInterstitialDismissedEvent();
        case AdEvent::PAID:
            // Payment is only logged and passed on. It neither ends the ad nor completes its
            // request; HIDDEN does that.
            OnInterstitialRevenuePaidEvent();
            return OnPaid(event);
        default:
            return;
    }
}

void AdNetworkAdapter::OnRewardedEvent(const AdEvent& event) {
    switch (event.kind) {
        case AdEvent::LOADED:
            return OnRewardedVideoLoadedEvent();
        case AdEvent::LOAD_FAILED:
            return OnRewardedVideoFailedEvent(event.error);
        case AdEvent::EXPIRED:
            return OnRewardedVideoExpiredEvent();
        case AdEvent::DISPLAYED:
            return OnDisplayedEvent(AdFormat::RewardedVideo);
        case AdEvent::DISPLAY_FAILED:
            return OnRewardedAdFailedToDisplayEvent(event.error);
        case AdEvent::CLICKED:  // opening the ad's link leaves the ad
            // Changes the load state only. The request stays open, and a reward can still arrive
            // before HIDDEN.
            return OnRewardedVideoClosedEvent();
        case AdEvent::REWARDED:
            return OnRewardedAdReceivedRewardEvent();
        case AdEvent::HIDDEN:
            return OnRewardedAdDismissedEvent();
        case AdEvent::PAID:
            OnRewardedAdRevenuePaidEvent();
            return OnPaid(event);
        default:
            return;
    }
}

void AdNetworkAdapter::OnBannerEvent(const AdEvent& event) {
    switch (event.kind) {
        case AdEvent::LOADED:
            return OnBannerLoadedEvent();
        case AdEvent::LOAD_FAILED:
            return OnBannerFailedEvent(event.error);
        case AdEvent::CLICKED:
            return OnBannerClickedEvent();
        case AdEvent::PAID:
            OnBannerRevenuePaidEvent();
            return OnPaid(event);
        // Banners have no request to complete, so events about showing or hiding them end here.
        default:
            return;
    }
}

void AdNetworkAdapter::OnPaid(const AdEvent& event) {
    // The last three arguments are all strings, so the compiler would not notice if their order
    // were changed.
    TrackAdRevenue(event.revenue, event.network, event.unit, event.placement);
}
}  // namespace VelmorGames
