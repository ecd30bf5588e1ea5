#include "packages/services/ads/AdsBaseBehaviour.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/TimeLimit.h"

namespace VelmorGames {
using Engine::Format;

namespace {
constexpr int MOST_DOUBLINGS = 6;
// Timeouts in real seconds.
constexpr double LONGEST_START = 60, LONGEST_LOADING = 60, LONGEST_WAY_TO_SCREEN = 10, LONGEST_AD = 180;
constexpr double DOUBLE_TAP = 1;

const char* NameOf(AdFormat format) {
    return format == AdFormat::Interstitial ? "Interstitial" : "Rewarded ad";
}
}  // namespace

std::string PlacementDesc::ToString() const {
    return Engine::Format("{0} : {1} - {2}", Format, Id, LoadState);
}

// ---- start

Engine::Task<> AdsBaseBehaviour::InitializeAsync(std::vector<PlacementDesc> placements) {
    for (PlacementDesc& placement : placements)
        if (!PlacementDict.try_emplace(placement.Format, std::move(placement)).second)
            throw std::logic_error("two placements for ads of one format");
    for (double next = 0; !IsReady(); co_await Engine::NextFrame()) {
        if (Engine::RealSeconds() < next) continue;
        OnInitialize();
        next = Engine::RealSeconds() + LONGEST_START;
    }
    _isInitialized = true;
    Preload();
}

// In the order of the enum: interstitials before rewarded videos.
void AdsBaseBehaviour::Preload() {
    for (const auto& [format, placement] : PlacementDict)
        if (format != AdFormat::Banner) Load(format);
}

// ---- loading

void AdsBaseBehaviour::Load(AdFormat format) {
    if (!Find(format)) return;
    LogDebug(Format("Load {0}", format));
    SetLoadState(format, PageLoadState::Loading);
    if (format == AdFormat::Interstitial || format == AdFormat::RewardedVideo) return LoadAgain(format);
    LogWarning(Format("Load() 에서는 {0}을 지원하지 않는다. 전용 Load 메소드를 호출해야 한다.", format));
}

// The load state stays that of the previous ad until the new one is loaded.
void AdsBaseBehaviour::LoadAgain(AdFormat format) {
    const PlacementDesc* placement = Find(format);
    if (!placement) return;
    LogDebug(Format("{0} - Loading...", NameOf(format)));
    _loadings[format].isUnderWay = true;
    format == AdFormat::Interstitial ? OnLoadInterstitial(placement->Id) : OnLoadRewardedAd(placement->Id);
    LoadLater(format, LONGEST_LOADING).Forget();
}

// Loads the ad after the delay, unless one is loaded by then. Repeats the check, because an ad may expire
// without an event.
Engine::Task<> AdsBaseBehaviour::LoadLater(AdFormat format, double seconds) {
    const long plan = ++_loadings[format].plans;
    do {
        co_await Engine::Delay(seconds, Engine::Clock::Real);
        if (plan != _loadings[format].plans) co_return;
        seconds = LONGEST_LOADING;
    } while (_underWay == format || IsThere(format));
    LoadAgain(format);
}

void AdsBaseBehaviour::OnLoaded(AdFormat format) {
    SetLoadState(format, PageLoadState::Ready);
    _loadings[format] = {.plans = _loadings[format].plans};
    LoadLater(format, LONGEST_LOADING).Forget();
}

void AdsBaseBehaviour::OnLoadFailed(AdFormat format, const std::string& errorCode) {
    Loading& loading = _loadings[format];
    if (!std::exchange(loading.isUnderWay, false)) return;  // duplicate event
    const int seconds = 1 << std::min(MOST_DOUBLINGS, ++loading.failures);
    LogWarning(Format("{0} - Load failed: {1}\nRetrying in {2}s...", NameOf(format), errorCode, seconds));
    LoadLater(format, seconds).Forget();
}

// ---- showing

bool AdsBaseBehaviour::CanShow(AdFormat format) const {
    return format != AdFormat::Banner && _underWay == AdFormat::None && IsThere(format);
}

bool AdsBaseBehaviour::IsThere(AdFormat format) const {
    const PlacementDesc* placement = Find(format);
    if (!placement || placement->LoadState != PageLoadState::Ready) return false;
    return format == AdFormat::Interstitial ? IsInterstitialReady(placement->Id)
                                            : IsRewardedAdReady(placement->Id);
}

bool AdsBaseBehaviour::IsAboutToShow() const {
    return _underWay != AdFormat::None && Engine::RealSeconds() < _askedFor + DOUBLE_TAP;
}

void AdsBaseBehaviour::Show(AdFormat format, Completed completed) {
    const PlacementDesc* placement = Find(format);
    if (!placement) return completed(true);
    LogDebug(Format("Show : {0}", format));
    if (!CanShow(format)) {
        LogDebug(Format("{0} - Ad not ready", NameOf(format)));
        return completed(false);
    }
    _requests.push_back({format, std::move(completed)});
    _underWay = format;
    _askedFor = Engine::RealSeconds();
    GiveUpAfter(LONGEST_WAY_TO_SCREEN).Forget();
    LogDebug(Format("{0} - Showing", NameOf(format)));
    format == AdFormat::Interstitial ? OnShowInterstitialAd(placement->Id) : OnShowRewardedAd(placement->Id);
}

void AdsBaseBehaviour::OnDisplayedEvent(AdFormat format) {
    LogDebug(Format("{0} - Displayed", NameOf(format)));
    if (std::exchange(_isDisplayed, true)) return;  // duplicate event
    _underWay = format;
    Engine::App().Cover();
    GiveUpAfter(LONGEST_AD).Forget();
}

void AdsBaseBehaviour::OnDisplayFailed(AdFormat format) {
    if (format != _underWay) return;  // duplicate event
    // Either the ad on the screen was interrupted, or the event belongs to the previous ad, and this one
    // still ends normally.
    if (_isDisplayed) return GiveUpAfter(LONGEST_WAY_TO_SCREEN).Forget();
    GoOn();
    Complete(format, false);
}

// A reward proves that the ad was displayed, even if the event for that is missing.
void AdsBaseBehaviour::OnDismissed(AdFormat format) {
    if (format != _underWay || !(_isDisplayed || _isRewarded)) return;  // duplicate event
    const bool isDone = format == AdFormat::Interstitial || _isRewarded;
    GoOn();
    Complete(format, isDone);
}

// Has no effect if the network reports something else in the meantime.
Engine::Task<> AdsBaseBehaviour::GiveUpAfter(double seconds) {
    const long sign = ++_signs;
    co_await Silence(seconds);
    if (sign == _signs) GiveUp();
}

void AdsBaseBehaviour::GiveUp() {
    LogWarning(Format("{0} - The network does not answer", NameOf(_underWay)));
    const AdFormat format = _underWay;
    const bool isRewarded = _isRewarded;
    GoOn();
    if (format == AdFormat::Interstitial || isRewarded) return Complete(format, isRewarded);
    if (HandleSilence) HandleSilence();
}

// Resumes the game, and loads the next ad.
void AdsBaseBehaviour::GoOn() {
    ++_signs;
    _isRewarded = false;
    const AdFormat format = std::exchange(_underWay, AdFormat::None);
    if (std::exchange(_isDisplayed, false)) Engine::App().Uncover();
    LoadAgain(format);
}

// Reports to the latest request for this format.
void AdsBaseBehaviour::Complete(AdFormat format, bool isDone) {
    const auto request = std::find_if(_requests.rbegin(), _requests.rend(),
                                      [format](const Request& each) { return each.format == format; });
    if (request == _requests.rend()) return;
    const Completed completed = std::move(request->completed);
    _requests.erase(std::next(request).base());
    completed(isDone);
}

// ---- the banner

void AdsBaseBehaviour::LoadBanner(bool isBottom) {
    const PlacementDesc* banner = Find(AdFormat::Banner);
    if (!banner) return;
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
    PageLoadState& held = PlacementDict.at(format).LoadState;
    LogDebug(Format("{0} change state [{1} -> {2}]", format, held, state));
    held = state;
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
    if (_underWay == AdFormat::Interstitial) SetLoadState(AdFormat::Interstitial, PageLoadState::Closed);
    OnDismissed(AdFormat::Interstitial);
}

void AdsBaseBehaviour::OnInterstitialRevenuePaidEvent() { LogDebug("Interstitial - Revenue paid"); }

void AdsBaseBehaviour::OnInterstitialExpiredEvent() {
    LogWarning("Interstitial - Expire");
    LoadAgain(AdFormat::Interstitial);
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
    if (!_isDisplayed && _requests.empty()) return;  // duplicate event
    _underWay = AdFormat::RewardedVideo;
    _isRewarded = true;
    if (!_isDisplayed) GiveUpAfter(LONGEST_WAY_TO_SCREEN).Forget();  // the ad is about to end
}

void AdsBaseBehaviour::OnRewardedAdDismissedEvent() {
    LogDebug("Rewarded ad - Dismissed");
    OnDismissed(AdFormat::RewardedVideo);
}

void AdsBaseBehaviour::OnRewardedAdRevenuePaidEvent() { LogDebug("Rewarded ad - Revenue paid"); }

void AdsBaseBehaviour::OnRewardedVideoExpiredEvent() {
    LogWarning("Rewarded ad - Expire");
    LoadAgain(AdFormat::RewardedVideo);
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
