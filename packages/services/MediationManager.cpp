/*
 * Keeps the full-screen ads loaded, shows them on request and tells the caller how they ended.
 * Start subscribes to the ad network and begins to load; each event then updates the placement of
 * its kind, whose state decides whether a request can be served. Show stores the caller's callback
 * in _completed, and Finish takes it out, starts the next load and answers. While _completed is
 * set, an ad is on the screen and no second one is started. The banner has its own path, which
 * waits for its state to change.
 */
#include "packages/services/MediationManager.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"

namespace VelmorGames {
using Engine::AdEvent;
using Engine::AdKind;

namespace {
constexpr auto CATEGORY = "MediationManager";
constexpr int MOST_DOUBLINGS = 6;  // 2, 4, 8 … 64 seconds until an ad that did not load is asked for again
Engine::AdProvider& Ads() { return Engine::App().device.Providers().ads; }
bool IsOffline() { return Engine::App().device.Reachability() == Engine::Reachability::None; }
std::string NameOf(PageLoadState state) { return boost::describe::enum_to_string(state, ""); }

AdKind KindOf(AdFormat format) {
    if (format == AdFormat::Banner) return AdKind::Banner;
    return format == AdFormat::Interstitial ? AdKind::Interstitial : AdKind::Rewarded;
}
}  // namespace

void MediationManager::Start(std::vector<Placement> placements) {
    _placements = std::move(placements);
    // The event is copied and posted to the application, so the placements do not change inside
    // the network's own call.
    Ads().Start([this](const AdEvent& event) { Engine::App().Post([this, event] { OnAdEvent(event); }); });
    // The banner needs a position on the screen first, which LoadBannerAsync passes on.
    for (Placement& placement : _placements)
        if (placement.Format != AdFormat::Banner) Load(placement);
}

MediationManager::Placement* MediationManager::Find(AdFormat format) {
    for (Placement& placement : _placements)
        if (placement.Format == format) return &placement;
    return nullptr;
}

PageLoadState MediationManager::GetLoadState(AdFormat format) const {
    const Placement* placement = const_cast<MediationManager*>(this)->Find(format);
    return placement ? placement->LoadState : PageLoadState::None;
}

void MediationManager::Load(Placement& placement) {
    placement.LoadState = PageLoadState::Loading;
    Ads().Load(KindOf(placement.Format), placement.Id);
}

void MediationManager::LoadLater(Placement& placement) {
    // The first failure in a row gives 1 << 1 = 2 seconds, the sixth 1 << 6 = 64, and later ones
    // stay at 64. A successful load sets the count back to 0.
    const int seconds = 1 << std::min(++placement.failures, MOST_DOUBLINGS);
    // Captures the format instead of the placement, because a reference would dangle if Start
    // replaced the list during the delay.
    Engine::App().Run([this, seconds, format = placement.Format]() -> Engine::Task<> {
        co_await Engine::Delay(seconds, Engine::Clock::Real);
        if (Placement* again = Find(format)) Load(*again);
    });
}

// ---- rewarded videos

void MediationManager::ShowRewardVideo(std::string pageName, Completed completed) {
    ShowAsync(std::move(pageName), std::move(completed)).Forget();
}

Engine::Task<> MediationManager::ShowAsync(std::string pageName, Completed completed) {
    const PageLoadState state = GetLoadState(AdFormat::RewardedVideo);
    Log::Debug(CATEGORY, "ShowAsync : " + pageName + " " + NameOf(state));
    // None means that no placement for videos is registered; it is treated like a missing network.
    if (IsOffline() || state == PageLoadState::None) {
        if (HandlePopupNetworkError) co_await HandlePopupNetworkError();
    } else if (state == PageLoadState::Ready && !_completed) {
        Show(*Find(AdFormat::RewardedVideo), std::move(completed));
        // Finish answers the caller later, so the false at the end must not be reached.
        co_return;
    } else {
        Log::Warning(CATEGORY,
                     "광고 보기 실패 : " + pageName + "은 " + NameOf(state) + " 상태여서 실패했다.");
        if (HandlePopupPreparing) co_await HandlePopupPreparing();
    }
    // No ad was shown. The caller hears this after the popup's task has ended.
    completed(false);
}

void MediationManager::Show(const Placement& placement, Completed completed) {
    WouldHaveBeenBackgroundModeBecauseOfThis = true;
    _completed = std::move(completed);
    // A reward from an earlier video must not count for this one.
    _rewarded = false;
    Ads().Show(KindOf(placement.Format), placement.Id);
}

// ---- interstitials

void MediationManager::ShowInterstitial(const std::string& pageName, Completed completed) {
    const double now = Engine::RealSeconds();
    // With a cool time of 120 and a request let through at second 1000, one at 1119 is answered at
    // once and one at 1120 goes on. Requests made offline do not start the cool time.
    if (IsOffline() || now < _nextInterstitial) return completed(true);
    _nextInterstitial = now + _interstitialAdCoolTime;  // whether there is an ad or not
    const PageLoadState state = GetLoadState(AdFormat::Interstitial);
    Log::Verbose(CATEGORY, "ShowInterstitial : " + pageName + " " + NameOf(state));
    if (state != PageLoadState::Ready || _completed) return completed(true);
    Show(*Find(AdFormat::Interstitial), std::move(completed));
}

void MediationManager::SetInterstitialAdCoolTime(double seconds) {
    _interstitialAdCoolTime = seconds;
    // Ends a cool time that is already running; the new length applies from the next request.
    _nextInterstitial = 0;
}

// ---- the banner

Engine::Task<> MediationManager::LoadBannerAsync(bool show, bool isBottom) {
    // Also waits for Start, which brings the placements.
    co_await Engine::WaitUntil([this] { return !IsOffline() && !_placements.empty(); });
    Placement* banner = Find(AdFormat::Banner);
    if (!banner) co_return Log::Error(CATEGORY, "Banner가 등록되어 있지 않다.");
    // Set before the request, so that the wait below cannot end on the state of an earlier load.
    banner->LoadState = PageLoadState::Loading;
    Ads().LoadBanner(banner->Id, isBottom);
    co_await Engine::WaitUntil([this] { return GetLoadState(AdFormat::Banner) != PageLoadState::Loading; });
    const bool isLoaded = GetLoadState(AdFormat::Banner) == PageLoadState::Ready;
    if (HandleLoadBannerCompleted) HandleLoadBannerCompleted(isLoaded);
    if (isLoaded) ShowBanner(show);
}

void MediationManager::ShowBanner(bool visible) {
    if (const Placement* banner = Find(AdFormat::Banner)) Ads().ShowBanner(banner->Id, visible);
}

// ---- what the ad network tells

void MediationManager::OnAdEvent(const AdEvent& event) {
    const auto told = std::find_if(_placements.begin(), _placements.end(),
                                   [&](const auto& each) { return KindOf(each.Format) == event.ad; });
    // Events of a kind without a placement are dropped.
    if (told == _placements.end()) return;
    switch (event.kind) {
        case AdEvent::LOADED:
            told->LoadState = PageLoadState::Ready;
            told->failures = 0;
            break;
        case AdEvent::LOAD_FAILED:
            told->LoadState = PageLoadState::Error;
            // A failed banner is not retried here: its Error state ends the wait in
            // LoadBannerAsync, which reports it.
            if (told->Format != AdFormat::Banner) LoadLater(*told);
            break;
        case AdEvent::REWARDED:
            // Only noted, because the answer is given when the ad is hidden. A video hidden
            // without a reward answers false, an interstitial true.
            _rewarded = true;
            break;
        case AdEvent::DISPLAY_FAILED:
            Finish(*told, false);
            break;
        case AdEvent::HIDDEN:
            Finish(*told, _rewarded || told->Format == AdFormat::Interstitial);
            break;
        default:
            break;
    }
}

void MediationManager::Finish(Placement& placement, bool watched) {
    // Loading comes first, so a callback that asks for another ad at once finds the state Loading
    // and not the used ad as Ready.
    Load(placement);
    // Emptied before the call, so the callback runs once and a new request is not taken for a
    // second ad on the screen.
    if (const Completed completed = std::exchange(_completed, nullptr)) completed(watched);
}
}  // namespace VelmorGames
