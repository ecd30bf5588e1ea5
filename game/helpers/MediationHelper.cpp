/*
 * Leads each request for a rewarded ad to one of three ends: an immediate reward, a network
 * notice, or a video whose outcome picks the callback. The ad service also gets two handlers from
 * here, so that it can report its own problems through the game's popup and toast.
 */
#include "game/helpers/MediationHelper.h"
#include "game/helpers/LocalizeHelper.h"
#include "game/helpers/Lookups.h"
#include "game/helpers/NavigationHelper.h"
#include "game/helpers/RunState.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"

namespace Brisel::Helper {
namespace {
constexpr auto CATEGORY = "MediationHelper";
VelmorGames::MediationManager& Mediation() { return VelmorGames::VelmorService::Instance().Mediation; }
}  // namespace

// Has to run before the ad service meets a problem, since it reports through these two handlers.
void MediationHelper::SetupService() {
    Mediation().HandlePopupNetworkError = PopupNetworkErrorAsync;
    Mediation().HandlePopupPreparing = PopupBandPreparingAsync;
}

void MediationHelper::Show(AdKey pageName, Ad_revenue, Action succeed, Action failed) {
    // This comes before the network check, so owners of "no ads" get the reward offline too.
    if (RunState::Get().isNoAds) {
        if (succeed) succeed();
        return;
    }
    if (Engine::App().device.Reachability() == Engine::Reachability::None) return PopupNetworkError();
    // The service knows the page by the name of its enum value, for example "RewardedVideo". The
    // callbacks move into the lambda because they must outlive this call.
    Mediation().ShowRewardVideo(boost::describe::enum_to_string(pageName, ""),
                                [succeed = std::move(succeed), failed = std::move(failed)](bool watched) {
                                    Log::Verbose(CATEGORY,
                                                 watched ? "RewardedVideo 성공" : "RewardedVideo 실패");
                                    if (const Action& answer = watched ? succeed : failed) answer();
                                });
}

void MediationHelper::PopupNetworkError() { CommonPopup(LocalizeHelper::FromCommon("Network_Error")); }

// The handler has to be a task, but this one awaits nothing: it ends once the popup is requested,
// not when the player closes it.
Engine::Task<> MediationHelper::PopupNetworkErrorAsync() {
    PopupNetworkError();
    co_return;
}

Engine::Task<> MediationHelper::PopupBandPreparingAsync() {
    Lookups::SetToast(LocalizeHelper::FromPopup("Ads_TimeOut"));
    co_return;
}

void MediationHelper::CommonPopup(const std::string& info) {
    Parameters& parameters = NavigationHelper::SpawnParam();
    parameters.Set("info", info);
    NavigationHelper::PushPopup(Popup::CommonPopup, parameters);
}
}  // namespace Brisel::Helper
