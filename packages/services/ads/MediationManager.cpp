/*
 * Stands between the game and the ad adapter, and settles the requests that cannot lead to an ad.
 * InitializeAsync creates the adapter and keeps a reference to it; before that the reference is
 * null, GetLoadState answers NotLoading, and showing or destroying a banner has no effect on any
 * ad. Rewarded and interstitial requests check the network and the load state, then either go
 * through Show or finish with a callback of their own. A banner request instead waits until it can
 * be served.
 */
#include "packages/services/ads/MediationManager.h"
#include "engine/base/DateTime.h"
#include "packages/services/ads/AdNetworkAdapter.h"

namespace VelmorGames {
using Engine::Format;

namespace {
constexpr auto CATEGORY = "MediationManager";
constexpr double NETWORK_CHECK_INTERVAL = 0.5, BANNER_CHECK_INTERVAL = 0.1;  // real seconds
bool IsOffline() { return Engine::App().device.Reachability() == Engine::Reachability::None; }
}  // namespace

Engine::Task<bool> MediationManager::InitializeAsync(std::vector<PlacementDesc> placements) {
    Engine::SceneObject& holder = Engine::App().scenes.Current().root.AddChild("Mediation");
    // The adapter lives on this object, so the object has to outlast the scene in which it was
    // created.
    Engine::App().scenes.KeepAcrossScenes(holder);
    // Assigned before the wait below, so Initialized can already query the adapter while it is
    // starting.
    _advertisementMediation = &holder.Add<AdNetworkAdapter>();
    // The hook holds a plain pointer to this manager, which must therefore outlive the adapter's
    // use of it.
    _advertisementMediation->HandleRewardedTimeout = [this] { PopupPreparingAsync().Forget(); };
    co_await _advertisementMediation->InitializeAsync(std::move(placements));
    co_return true;
}

bool MediationManager::Initialized() const {
    return _advertisementMediation && _advertisementMediation->IsInitialized();
}

PageLoadState MediationManager::GetLoadState(AdFormat adFormat) const {
    return _advertisementMediation ? _advertisementMediation->GetLoadState(adFormat)
                                   : PageLoadState::NotLoading;
}

// Needs an adapter. Both callers ensure this by checking for Ready, which GetLoadState cannot
// return while the reference is null.
void MediationManager::Show(AdFormat format, const Completed& completed) {
    WouldHaveBeenBackgroundModeBecauseOfThis = true;
    // Copies the callback, because the caller's reference may be gone when the ad ends.
    _advertisementMediation->Show(format, [completed](bool isDone) {
        if (completed) completed(isDone);
    });
}

// ---- rewarded ads

void MediationManager::ShowRewardVideo(const std::string& pageName, Completed completed) {
    ShowRewardVideoAsync(pageName, std::move(completed)).Forget();
}

// Takes its arguments by value: they must survive while the task is suspended in a popup.
Engine::Task<> MediationManager::ShowRewardVideoAsync(std::string pageName, Completed completed) {
    // Being offline overrides the real state. A loaded ad then counts as None, so the player sees
    // the network popup and the callback gets false.
    const PageLoadState state = IsOffline() ? PageLoadState::None : GetLoadState(AdFormat::RewardedVideo);
    Log::Debug(CATEGORY, "ShowAsync : {0} {1}", pageName, state);
    if (state == PageLoadState::None) {
        co_await PopupNetworkErrorAsync();
    } else if (state == PageLoadState::Ready && _advertisementMediation->CanShow(AdFormat::RewardedVideo)) {
        // Returns here so that the callback is left to the ad and does not also get false below.
        co_return Show(AdFormat::RewardedVideo, completed);
    } else {
        Log::Warning(CATEGORY, Format("광고 보기 실패 : {0}은 {1} 상태여서 실패했다.", pageName, state));
        // After a double tap, the ad of the first tap is about to appear.
        const bool isDoubleTap = _advertisementMediation && _advertisementMediation->IsAboutToShow();
        if (!isDoubleTap) co_await PopupPreparingAsync();
    }
    if (completed) completed(false);
}

Engine::Task<> MediationManager::PopupNetworkErrorAsync() const {
    if (HandlePopupNetworkError) co_await HandlePopupNetworkError();
}

Engine::Task<> MediationManager::PopupPreparingAsync() const {
    if (HandlePopupPreparing) co_await HandlePopupPreparing();
}

// ---- interstitials

void MediationManager::ShowInterstitial(const std::string& pageName, const Completed& completed) {
    const auto skip = [&](const std::string& reason) {
        Log::Debug(CATEGORY, reason);
        if (completed) completed(true);
    };
    // Tested before the cooldown is touched, so a request made offline does not start one.
    if (IsOffline()) return skip("네트워크가 NotReachable 상태이기 때문에 광고를 요청할수 없다.");
    // With a cooldown of 120 and the last request at 1000, a request at 1050 has 120 - 50 = 70
    // seconds left and is skipped; at 1120 nothing is left and it goes on.
    const double now = Engine::RealSeconds(), remaining = _interstitialAdCoolTime - (now - _lastAdCoolTime);
    if (remaining > 0)
        return skip("전면광고 쿨타임중이라면 광고를 표시하지 않고 강제성공시킨다. " +
                    Engine::TimeSpan::FromSeconds(remaining).ToString("ss\\.ff"));
    _lastAdCoolTime = now;  // even if there is no ad
    const PageLoadState state = GetLoadState(AdFormat::Interstitial);
    Log::Verbose(CATEGORY, "ShowInterstitial : {0} {1}", pageName, state);
    if (state == PageLoadState::Ready && _advertisementMediation->CanShow(AdFormat::Interstitial))
        Show(AdFormat::Interstitial, completed);
    else if (completed)
        completed(true);
}

void MediationManager::SetInterstitialAdCoolTime(double seconds) {
    _interstitialAdCoolTime = seconds;
    // Dates the last request back by one full cooldown. Setting 30 at time 500 stores 470, so 30 -
    // (500 - 470) = 0 remains and the next request passes.
    _lastAdCoolTime = Engine::RealSeconds() - seconds;
}

// ---- the banner

Engine::Task<> MediationManager::LoadBannerAsync(bool show, bool isBottom) {
    // Kept in the field because ShowBanner may change the wish during the waits below; the last
    // value set wins.
    _isShowBanner = show;
    while (IsOffline() || !Initialized()) co_await Engine::Delay(NETWORK_CHECK_INTERVAL, Engine::Clock::Real);
    _advertisementMediation->LoadBanner(isBottom);
    // Any state other than Loading ends the wait, so NoFill or Error reports false to the hook and
    // shows nothing.
    while (GetLoadState(AdFormat::Banner) == PageLoadState::Loading)
        co_await Engine::Delay(BANNER_CHECK_INTERVAL, Engine::Clock::Real);
    const bool isReady = GetLoadState(AdFormat::Banner) == PageLoadState::Ready;
    // Runs before the banner is shown, so a ShowBanner call from the hook still takes effect.
    if (HandleLoadBannerCompleted) HandleLoadBannerCompleted(isReady);
    if (isReady) _advertisementMediation->ShowBanner(_isShowBanner);
}

void MediationManager::ShowBanner(bool visible) {
    _isShowBanner = visible;
    if (_advertisementMediation) _advertisementMediation->ShowBanner(visible);
}

void MediationManager::DestroyBanner() {
    if (_advertisementMediation) _advertisementMediation->DestroyBanner();
}
}  // namespace VelmorGames
