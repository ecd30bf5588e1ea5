// Rewarded ads, as the game offers them: who owns "no ads"
// is rewarded at once, and whoever is offline is told so.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include "engine/core/Task.h"

namespace Brisel::Helper {
enum class AdKey { LowBanner, FullScreen, RewardedVideo };
BOOST_DESCRIBE_ENUM(AdKey, LowBanner, FullScreen, RewardedVideo)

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
    // Calls one of the two, or neither when there is no network.
    static void Show(AdKey pageName, Ad_revenue adRevenue, Action succeed, Action failed = nullptr);
    static void PopupNetworkError();
    static Engine::Task<> PopupNetworkErrorAsync();
    static Engine::Task<> PopupBandPreparingAsync();
    static void CommonPopup(const std::string& info);
};
}  // namespace Brisel::Helper
