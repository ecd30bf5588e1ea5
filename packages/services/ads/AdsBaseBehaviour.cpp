/*
 * Runs two cycles that meet in FinishAd. In the loading cycle, StartLoading asks the network, and
 * OnLoaded or OnLoadFailed schedules the next check through ReloadAfter. In the showing cycle,
 * Show records a request and sets _current, the network's events move it along, and OnDismissed,
 * OnDisplayFailed or OnTimeout ends it, after which FinishAd loads the next ad. Waiting tasks are
 * not cancelled: each takes a number and does nothing if a newer one exists when it wakes. Only
 * one full-screen ad can be current, whereas requests may outlive their ad and wait in _requests.
 */
#include "packages/services/ads/AdsBaseBehaviour.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/ServiceCallbacks.h"
#include "packages/utility/Timeout.h"

namespace VelmorGames {
using Engine::Format;

namespace {
constexpr int MAX_DOUBLINGS = 6;  // of the retry interval
// Timeouts in real seconds.
constexpr double START_TIMEOUT = 60, LOAD_TIMEOUT = 60, DISPLAY_TIMEOUT = 10, AD_TIMEOUT = 180;
constexpr double DOUBLE_TAP = 1;  // real seconds between its taps

// Every format except Interstitial is called a rewarded ad, so banners must not be passed.
const char* NameOf(AdFormat format) {
    return format == AdFormat::Interstitial ? "Interstitial" : "Rewarded ad";
}
}  // namespace

std::string PlacementDesc::ToString() const {
    return Engine::Format("{0} : {1} - {2}", Format, Id, LoadState);
}

// ---- start

Engine::Task<> AdsBaseBehaviour::InitializeAsync(std::vector<PlacementDesc> placements) {
    // A map holds one placement for each format. Calling this a second time with a format that is
    // already registered throws as well.
    for (PlacementDesc& placement : placements)
        if (!PlacementDict.try_emplace(placement.Format, std::move(placement)).second)
            throw std::logic_error("two placements for the same ad format");
    // The first pass calls OnInitialize at once, as next is 0. After that IsReady is checked every
    // frame, and a start at second 5 is repeated at second 65. There is no limit: without a
    // network this never completes, and nothing is loaded.
    for (double next = 0; !IsReady(); co_await Engine::NextFrame()) {
        if (Engine::RealSeconds() < next) continue;
        OnInitialize();
        next = Engine::RealSeconds() + START_TIMEOUT;
    }
    _isInitialized = true;
    Preload();
}

// In the order of the enum: interstitials before rewarded ads.
void AdsBaseBehaviour::Preload() {
    for (const auto& [format, placement] : PlacementDict)
        if (format != AdFormat::Banner) Load(format);
}

// ---- loading

void AdsBaseBehaviour::Load(AdFormat format) {
    if (!Find(format)) return;
    LogDebug(Format("Load {0}", format));
    // Unlike StartLoading, this gives up the ad that is already there: CanShow is false until the
    // network reports a loaded one.
    SetLoadState(format, PageLoadState::Loading);
    if (format == AdFormat::Interstitial || format == AdFormat::RewardedVideo) return StartLoading(format);
    LogWarning(Format("Load() 에서는 {0}을 지원하지 않는다. 전용 Load 메소드를 호출해야 한다.", format));
}

// The load state stays that of the previous ad until the new one is loaded.
void AdsBaseBehaviour::StartLoading(AdFormat format) {
    const PlacementDesc* placement = Find(format);
    if (!placement) return;
    LogDebug(Format("{0} - Loading...", NameOf(format)));
    // Set before the network is called, because OnLoadFailed ignores a failure while nothing is
    // pending.
    _loadings[format].isPending = true;
    format == AdFormat::Interstitial ? OnLoadInterstitial(placement->Id) : OnLoadRewardedAd(placement->Id);
    // Covers a network that stays silent. An event that arrives earlier schedules its own reload,
    // and this one then lapses.
    ReloadAfter(format, LOAD_TIMEOUT).Forget();
}

// Loads the ad after the delay, unless one is loaded by then. Repeats the check, because an ad may expire
// without an event.
Engine::Task<> AdsBaseBehaviour::ReloadAfter(AdFormat format, double seconds) {
    const long reload = ++_loadings[format].newestReload;
    do {
        co_await Engine::Delay(seconds, Engine::Clock::Real);
        if (reload != _loadings[format].newestReload) co_return;
        seconds = LOAD_TIMEOUT;
    } while (_current == format || IsLoaded(format));
    StartLoading(format);
}

void AdsBaseBehaviour::OnLoaded(AdFormat format) {
    SetLoadState(format, PageLoadState::Ready);
    // Clears the pending flag and the failures but keeps the number. If that restarted at 0, an
    // old reload still waiting could find its number in use again and run.
    _loadings[format] = {.newestReload = _loadings[format].newestReload};
    ReloadAfter(format, LOAD_TIMEOUT).Forget();
}

void AdsBaseBehaviour::OnLoadFailed(AdFormat format, const std::string& errorCode) {
    Loading& loading = _loadings[format];
    if (!std::exchange(loading.isPending, false)) return;  // duplicate event
    // The first failure gives 1 << 1 = 2 seconds, the third 8, and from the sixth on it stays at
    // 64.
    const int seconds = 1 << std::min(MAX_DOUBLINGS, ++loading.failures);
    LogWarning(Format("{0} - Load failed: {1}\nRetrying in {2}s...", NameOf(format), errorCode, seconds));
    ReloadAfter(format, seconds).Forget();
}

// ---- showing

bool AdsBaseBehaviour::CanShow(AdFormat format) const {
    return format != AdFormat::Banner && _current == AdFormat::None && IsLoaded(format);
}

bool AdsBaseBehaviour::IsLoaded(AdFormat format) const {
    const PlacementDesc* placement = Find(format);
    // Ready alone is not enough. It can outlast an expired ad, and a dismissed rewarded ad does
    // not change it, so the network is asked too.
    if (!placement || placement->LoadState != PageLoadState::Ready) return false;
    return format == AdFormat::Interstitial ? IsInterstitialReady(placement->Id)
                                            : IsRewardedAdReady(placement->Id);
}

bool AdsBaseBehaviour::IsAboutToShow() const {
    return _current != AdFormat::None && Engine::RealSeconds() < _requestedAt + DOUBLE_TAP;
}

void AdsBaseBehaviour::Show(AdFormat format, Completed completed) {
    const PlacementDesc* placement = Find(format);
    // Without a placement the caller is told that all went well, so a game without ads can carry
    // on. This and the refusals below call back before Show returns.
    if (!placement) return completed(true);
    LogDebug(Format("Show : {0}", format));
    if (format == AdFormat::Banner) {
        LogWarning(Format("Show() 에서는 {0}을 지원하지 않는다. 전용 Show 메소드를 호출해야 한다.", format));
        return completed(false);
    }
    if (!CanShow(format)) {
        LogDebug(Format("{0} - Ad not ready", NameOf(format)));
        return completed(false);
    }
    // Request, current ad and timeout are in place before the network is called, so that an event
    // arriving during that call finds them.
    _requests.push_back({format, std::move(completed)});
    _current = format;
    _requestedAt = Engine::RealSeconds();
    StartTimeout(DISPLAY_TIMEOUT).Forget();
    LogDebug(Format("{0} - Showing", NameOf(format)));
    format == AdFormat::Interstitial ? OnShowInterstitialAd(placement->Id) : OnShowRewardedAd(placement->Id);
}

void AdsBaseBehaviour::OnDisplayedEvent(AdFormat format) {
    LogDebug(Format("{0} - Displayed", NameOf(format)));
    if (std::exchange(_isDisplayed, true)) return;  // duplicate event
    // Usually set already. An ad that was abandoned and appears late becomes the current one again
    // here, which blocks further requests until it ends.
    _current = format;
    // Called once for each displayed ad, thanks to the check above, and matched by Uncover in
    // FinishAd.
    Engine::App().Cover();
    StartTimeout(AD_TIMEOUT).Forget();
}

void AdsBaseBehaviour::OnDisplayFailed(AdFormat format) {
    if (format != _current) return;  // duplicate event
    // Either the ad on the screen was interrupted, or the event belongs to the previous ad, and this one
    // still ends normally.
    if (_isDisplayed) return StartTimeout(DISPLAY_TIMEOUT).Forget();
    // Comes before the callback, which may then request another ad, as _current is free again.
    FinishAd();
    Complete(format, false);
}

// A reward proves that the ad was displayed, even if the event for that is missing.
void AdsBaseBehaviour::OnDismissed(AdFormat format) {
    if (format != _current || !(_isDisplayed || _isRewarded)) return;  // duplicate event
    // An interstitial counts as done once it is closed, a rewarded ad only if the reward came.
    // This must be read before FinishAd clears _isRewarded.
    const bool isDone = format == AdFormat::Interstitial || _isRewarded;
    FinishAd();
    Complete(format, isDone);
}

// Has no effect if the network reports something else in the meantime.
Engine::Task<> AdsBaseBehaviour::StartTimeout(double seconds) {
    const long timeout = ++_newestTimeout;
    co_await Timeout(seconds);
    if (timeout == _newestTimeout) OnTimeout();
}

void AdsBaseBehaviour::OnTimeout() {
    LogWarning(Format("{0} - No reply from the ad network; the ad is abandoned", NameOf(_current)));
    const AdFormat format = _current;
    const bool isRewarded = _isRewarded;
    FinishAd();
    // A rewarded ad without a reward keeps its request. If the reward arrives after all, Complete
    // still finds it and reports true; until then only the handler is told.
    if (format == AdFormat::Interstitial || isRewarded) return Complete(format, isRewarded);
    if (HandleRewardedTimeout) HandleRewardedTimeout();
}

// Resumes the game, and loads the next ad.
void AdsBaseBehaviour::FinishAd() {
    // Makes the timeout that is still waiting lapse, or it would later abandon the next ad.
    ++_newestTimeout;
    _isRewarded = false;
    const AdFormat format = std::exchange(_current, AdFormat::None);
    if (std::exchange(_isDisplayed, false)) Engine::App().Uncover();
    StartLoading(format);
}

// Reports to the latest request for this format.
void AdsBaseBehaviour::Complete(AdFormat format, bool isDone) {
    const auto request = std::find_if(_requests.rbegin(), _requests.rend(),
                                      [format](const Request& each) { return each.format == format; });
    if (request == _requests.rend()) return;
    const Completed completed = std::move(request->completed);
    // The base of a reverse iterator points one element further on, hence std::next. The request
    // is removed before the call, because the callback may call Show, which changes _requests.
    _requests.erase(std::next(request).base());
    completed(isDone);
}

void AdsBaseBehaviour::SafeCompleteToShow() {
    // Leaves the ad itself alone: _current and the timeout stay until the network reports its end
    // or the time is up.
    if (!_requests.empty()) Complete(_requests.back().format, _isRewarded);
}

void AdsBaseBehaviour::InvokeInUpdate(const Engine::Event<>& event) {
    // The lambda keeps its own copy of the event, so the caller's need not live until then.
    ServiceCallbacks::Once<>([event] { event.Emit(); })();
}

// ---- the banner

void AdsBaseBehaviour::LoadBanner(bool isBottom) {
    const PlacementDesc* banner = Find(AdFormat::Banner);
    if (!banner) return;
    // Only a banner event or DestroyBanner changes this again; banners have no timeout or retry
    // here.
    SetLoadState(AdFormat::Banner, PageLoadState::Loading);
    OnLoadBanner(banner->Id, isBottom);
}

void AdsBaseBehaviour::ShowBanner(bool visible) {
    if (const PlacementDesc* banner = Find(AdFormat::Banner)) OnShowBanner(banner->Id, visible);
}

void AdsBaseBehaviour::DestroyBanner() {
    const PlacementDesc* banner = Find(AdFormat::Banner);
    if (!banner) return;
    SetLoadState(AdFormat::Banner, PageLoadState::Closed);
    OnDestroyBanner(banner->Id);
}

// ---- states

const PlacementDesc* AdsBaseBehaviour::Find(AdFormat format) const {
    const auto placement = PlacementDict.find(format);
    // The pointer stays valid, since a map does not move its elements and none are erased.
    if (placement != PlacementDict.end()) return &placement->second;
    LogError(Format("{0}가 등록되어 있지 않다.", format));
    return nullptr;
}

PageLoadState AdsBaseBehaviour::GetLoadState(AdFormat format) const {
    const PlacementDesc* placement = Find(format);
    return placement ? placement->LoadState : PageLoadState::None;
}

void AdsBaseBehaviour::SetLoadState(AdFormat format, PageLoadState state) {
    if (!Find(format)) return;
    PageLoadState& current = PlacementDict.at(format).LoadState;
    LogDebug(Format("{0} change state [{1} -> {2}]", format, current, state));
    current = state;
}

// ---- events of interstitials

void AdsBaseBehaviour::OnInterstitialLoadedEvent() {
    LogInfo("Interstitial - Loaded");
    OnLoaded(AdFormat::Interstitial);
}

void AdsBaseBehaviour::OnInterstitialFailedEvent(const std::string& errorCode) {
    OnLoadFailed(AdFormat::Interstitial, errorCode);
}

void AdsBaseBehaviour::OnInterstitialFailedToDisplayEvent(const std::string& errorCode) {
    LogWarning("Interstitial - Failed to display with error code: " + errorCode);
    OnDisplayFailed(AdFormat::Interstitial);
}

void AdsBaseBehaviour::OnInterstitialDismissedEvent() {
    LogDebug("Interstitial - Dismissed");
    // Must come before OnDismissed, which clears _current. The condition keeps a late duplicate
    // from closing the ad that has been loaded since.
    if (_current == AdFormat::Interstitial) SetLoadState(AdFormat::Interstitial, PageLoadState::Closed);
    OnDismissed(AdFormat::Interstitial);
}

void AdsBaseBehaviour::OnInterstitialRevenuePaidEvent() { LogDebug("Interstitial - Revenue paid"); }

void AdsBaseBehaviour::OnInterstitialExpiredEvent() {
    LogWarning("Interstitial - Expire");
    // The state stays Ready, but IsLoaded also asks the network.
    StartLoading(AdFormat::Interstitial);
}

// ---- events of rewarded videos

void AdsBaseBehaviour::OnRewardedVideoLoadedEvent() {
    LogDebug("Rewarded ad - Loaded");
    OnLoaded(AdFormat::RewardedVideo);
}

void AdsBaseBehaviour::OnRewardedVideoFailedEvent(const std::string& errorCode) {
    OnLoadFailed(AdFormat::RewardedVideo, errorCode);
}

void AdsBaseBehaviour::OnRewardedAdFailedToDisplayEvent(const std::string& errorCode) {
    LogInfo("Rewarded ad - Failed to display with error code: " + errorCode);
    OnDisplayFailed(AdFormat::RewardedVideo);
}

void AdsBaseBehaviour::OnRewardedVideoClosedEvent() {
    LogDebug("Rewarded ad - Closed");
    SetLoadState(AdFormat::RewardedVideo, PageLoadState::Closed);
}

void AdsBaseBehaviour::OnRewardedAdReceivedRewardEvent() {
    LogDebug("Rewarded ad - Received reward");
    // An open request is enough to go on, even if the ad was abandoned or its display event is
    // missing.
    if (!_isDisplayed && _requests.empty()) return;  // duplicate event
    _current = AdFormat::RewardedVideo;
    // Only noted here; the caller hears of it when the ad is dismissed or times out.
    _isRewarded = true;
    if (!_isDisplayed) StartTimeout(DISPLAY_TIMEOUT).Forget();  // the ad is about to end
}

void AdsBaseBehaviour::OnRewardedAdDismissedEvent() {
    LogDebug("Rewarded ad - Dismissed");
    OnDismissed(AdFormat::RewardedVideo);
}

void AdsBaseBehaviour::OnRewardedAdRevenuePaidEvent() { LogDebug("Rewarded ad - Revenue paid"); }

void AdsBaseBehaviour::OnRewardedVideoExpiredEvent() {
    LogWarning("Rewarded ad - Expire");
    StartLoading(AdFormat::RewardedVideo);
}

// ---- events of the banner

void AdsBaseBehaviour::OnBannerLoadedEvent() {
    LogDebug("Banner ad - Loaded");
    SetLoadState(AdFormat::Banner, PageLoadState::Ready);
}

void AdsBaseBehaviour::OnBannerFailedEvent(const std::string& errorCode) {
    LogWarning("Banner ad - Failed to load with error code: " + errorCode);
    SetLoadState(AdFormat::Banner, PageLoadState::Error);
}

void AdsBaseBehaviour::OnBannerClickedEvent() { LogDebug("Banner ad - Clicked"); }
void AdsBaseBehaviour::OnBannerRevenuePaidEvent() { LogDebug("Banner ad - Revenue paid"); }
void AdsBaseBehaviour::TrackAdRevenue(double, const std::string&, const std::string&, const std::string&) {}

// ---- the log

void AdsBaseBehaviour::LogError(const std::string& message) const { Write(Log::LogLevel::Error, message); }

void AdsBaseBehaviour::Write(Log::LogLevel level, const std::string& message) const {
    // The handler gets the bare message, without the category.
    if (HandleLog) HandleLog(level, message);
    const std::string category = "Ads - " + std::string(Type().name);
    switch (level) {
        case Log::LogLevel::Verbose:
            return Log::Verbose(category, message);
        case Log::LogLevel::Debug:
            return Log::Debug(category, message);
        case Log::LogLevel::Information:
            return Log::Info(category, message);
        case Log::LogLevel::Warning:
            return Log::Warning(category, message);
        default:
            return Log::Error(category, message);
    }
}
}  // namespace VelmorGames
