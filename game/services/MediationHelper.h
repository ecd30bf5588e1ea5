// Ads, as the game offers them: who owns "no ads" is rewarded at once, and
// whoever is offline is told so. So far the game shows rewarded videos only.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include "packages/services/ads/MediationManager.h"

namespace Brisel::Helper {
BOOST_DEFINE_ENUM_CLASS(AdKey, LowBanner, FullScreen, RewardedVideo)

// What an ad is watched for.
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
    // Calls one of the two, or neither: without a network, or if the video never ends.
    static void Show(AdKey pageName, Ad_revenue adRevenue, Action succeed, Action failed = nullptr);
    static void PopupNetworkError();
    static Engine::Task<> PopupNetworkErrorAsync();
    static Engine::Task<> PopupBandPreparingAsync();
    static void CommonPopup(const std::string& info);

    static void ShowInterstitial(AdKey key, Action succeed, Action failed = nullptr);
    static void SetInterstitialAdCoolTime(float) {}  // the service has its own
    static void LoadBannerAsync(bool isShow, bool isBottom);
    static void ShowBanner(bool isShow);
    static void DestroyBanner() {}
    static void LoadBannerComplete(bool result);
    static void OnAdLoadFailed(VelmorGames::AdFormat format, const std::string& pageName);
    static bool DestroyBannerWhenLoadFailed();  // so that it is not asked for again and again
    static void SetDestroyBannerWhenLoadFailed(bool destroys);
    static bool CheckHigherThanServerVersion() { return false; }
    // An ad covers the game: the pause that follows is its.
    static bool WouldHaveBeenBackgroundModeBecauseOfThis();
    static void SetWouldHaveBeenBackgroundModeBecauseOfThis(bool value);
};
}  // namespace Brisel::Helper
