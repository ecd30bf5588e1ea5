/*
 * Asks the MediationManager for ads and turns its answers into the game's callbacks, dialogs and
 * toasts. SetupService installs the handlers for network errors, ads still in preparation and
 * finished banner loads. Show is the path for rewarded ads: it settles the cases without an ad
 * first, then remembers the current player, and CallOnceSaveIsLoaded decides after the ad whether
 * the callback may still run.
 */
#include "game/services/MediationHelper.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"

namespace Brisel::Helper {
namespace {
constexpr auto CATEGORY = "MediationHelper";
VelmorGames::MediationManager& Mediation() { return VelmorGames::VelmorService::Instance().Mediation; }
struct BannerState {
    bool destroysWhenLoadFailed = true;
};

void RemoveFailedBanner(const std::string& source) {
    if (!MediationHelper::DestroyBannerWhenLoadFailed()) return;
    Log::Verbose(CATEGORY, "{0} 배너 로드 실패. 자동 재요청을 하지 않기 위해 배너 삭제", source);
    MediationHelper::DestroyBanner();
}

// The ad may end after a soft restart has begun. Its reward then waits until the save is loaded, and must not
// reach another player.
Engine::Task<> CallOnceSaveIsLoaded(std::string player, MediationHelper::Action callback) {
    // A reference, so that each check of the wait below sees the present value and not the one at
    // the start.
    const std::string& loaded = RunState::Get().loadedPlayer;  // stays empty in a game without sign-in
    // Goes on at once if the same player is still loaded, also when both names are empty. If the
    // name was cleared, it waits for the next one; should that be another player, the callback is
    // dropped.
    co_await Engine::WaitUntil([&] { return loaded == player || !loaded.empty(); });
    if (loaded == player && callback) callback();
}
}  // namespace

void MediationHelper::SetupService() {
    Mediation().HandlePopupNetworkError = PopupNetworkErrorAsync;
    Mediation().HandlePopupPreparing = PopupBandPreparingAsync;
    Mediation().HandleLoadBannerCompleted = LoadBannerComplete;
}

void MediationHelper::Show(AdKey pageName, Ad_revenue, Action succeed, Action failed) {
    // Comes before the network check, so owners of "no ads" get the reward offline too. The
    // callback runs before Show returns, whereas after an ad it runs later.
    if (RunState::Get().isNoAds) {
        if (succeed) succeed();
        return;
    }
    if (Engine::App().device.Reachability() == Engine::Reachability::None) return PopupNetworkError();
    // Captures copies, because Show has returned long before the ad ends. The player is the one
    // loaded now, at the request, not the one at the end of the ad.
    const auto end = [=, player = RunState::Get().loadedPlayer](bool watched) {
        Log::Verbose(CATEGORY, watched ? "RewardedVideo 성공" : "RewardedVideo 실패");
        CallOnceSaveIsLoaded(player, watched ? succeed : failed).Forget();
    };
    Mediation().ShowRewardVideo(boost::describe::enum_to_string(pageName, ""), end);
}

void MediationHelper::PopupNetworkError() { CommonPopup(LocalizeHelper::FromCommon("Network_Error")); }

Engine::Task<> MediationHelper::PopupNetworkErrorAsync() {
    // Wraps the plain call as a task, the form in which SetupService installs the handler. It
    // completes without waiting for the player to close the dialog.
    PopupNetworkError();
    co_return;
}

Engine::Task<> MediationHelper::PopupBandPreparingAsync() {
    SharedViews::SetToast(LocalizeHelper::FromPopup("Ads_TimeOut"));
    co_return;
}

void MediationHelper::CommonPopup(const std::string& info) {
    NavigationHelper::PushPopup(Popup::CommonPopup, NavigationHelper::SpawnParam().Set("info", info));
}

// ---- interstitials and the banner

void MediationHelper::ShowInterstitial(AdKey key, Action succeed, Action failed) {
    Mediation().ShowInterstitial(
        boost::describe::enum_to_string(key, ""),
        [succeed = std::move(succeed), failed = std::move(failed)](bool shown) {
            const auto state = Mediation().GetLoadState(VelmorGames::AdFormat::Interstitial);
            const bool isNotLoading = state == VelmorGames::PageLoadState::NotLoading;
            if (isNotLoading) Log::Verbose(CATEGORY, "ShowInterstitial loadState: NotLoading");
            // The condition reads as (shown || isNotLoading). An ad that was not shown still
            // counts as success when none is being loaded, so failed is called only in the other
            // load states.
            if (const Action& callback = shown || isNotLoading ? succeed : failed) callback();
        });
}

void MediationHelper::LoadBannerAsync(bool isShow, bool isBottom) {
    Mediation().LoadBannerAsync(isShow, isBottom).Forget();
}
void MediationHelper::ShowBanner(bool isShow) { Mediation().ShowBanner(isShow); }

void MediationHelper::LoadBannerComplete(bool result) {
    if (!result) RemoveFailedBanner("LoadBannerComplete");
}
// Reacts to banners only; failures of other formats are ignored here.
void MediationHelper::OnAdLoadFailed(VelmorGames::AdFormat format, const std::string&) {
    if (format == VelmorGames::AdFormat::Banner) RemoveFailedBanner("OnAdLoadFailed");
}

bool MediationHelper::DestroyBannerWhenLoadFailed() {
    return Engine::App().Get<BannerState>().destroysWhenLoadFailed;
}
void MediationHelper::SetDestroyBannerWhenLoadFailed(bool destroys) {
    Engine::App().Get<BannerState>().destroysWhenLoadFailed = destroys;
}
bool MediationHelper::WouldHaveBeenBackgroundModeBecauseOfThis() {
    return Mediation().WouldHaveBeenBackgroundModeBecauseOfThis;
}
void MediationHelper::SetWouldHaveBeenBackgroundModeBecauseOfThis(bool value) {
    Mediation().WouldHaveBeenBackgroundModeBecauseOfThis = value;
}
}  // namespace Brisel::Helper
