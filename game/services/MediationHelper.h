// Shows ads. Players who own "no ads" get the reward without watching. Without a network, a dialog
// appears. Brisel shows only rewarded ads, no interstitials and no banner.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include "packages/services/ads/MediationManager.h"

namespace Brisel::Helper {
BOOST_DEFINE_ENUM_CLASS(AdKey, LowBanner, FullScreen, RewardedVideo)

// What an ad is watched for. The ad service does not need it.
enum class Ad_revenue {
    None = 0,
    rv_nomal_box = 3001,
    rv_advance_box,
    rv_result_x2,
    rv_reset,
    rv_offlinereward_x2,
    rv_revive,
    rv_giftbox_gold,
    rv_giftbox_gear,
    rv_giftbox_coin
};

class MediationHelper {
public:
    using Action = std::function<void()>;
    static void SetupService();
    // Calls one of the callbacks, or none if there is no network, the ad never ends, or the player changes
    // meanwhile.
    static void Show(AdKey pageName, Ad_revenue adRevenue, Action succeed, Action failed = nullptr);
    static void PopupNetworkError();
    static Engine::Task<> PopupNetworkErrorAsync();
    static Engine::Task<> PopupBandPreparingAsync();
    static void CommonPopup(const std::string& info);

    // ---- unused in Brisel
    static void ShowInterstitial(AdKey key, Action succeed, Action failed = nullptr);
    static void SetInterstitialAdCoolTime(float) {}  // the ad service has its own
    static void LoadBannerAsync(bool isShow, bool isBottom);
    static void ShowBanner(bool isShow);
    static void DestroyBanner() {}
    static void LoadBannerComplete(bool result);
    static void OnAdLoadFailed(VelmorGames::AdFormat format, const std::string& pageName);
    static bool DestroyBannerWhenLoadFailed();  // avoids endless requests
    static void SetDestroyBannerWhenLoadFailed(bool destroys);
    static bool CheckHigherThanServerVersion() { return false; }
    // True once an ad has been shown.
    static bool WouldHaveBeenBackgroundModeBecauseOfThis();
    static void SetWouldHaveBeenBackgroundModeBecauseOfThis(bool value);
};
}  // namespace Brisel::Helper
