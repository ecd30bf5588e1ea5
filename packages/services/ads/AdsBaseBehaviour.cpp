#include "packages/services/ads/AdsBaseBehaviour.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames {
using Engine::Format;

namespace {
constexpr int MOST_DOUBLINGS = 6;
// How long an ad may take to come to the screen until nobody waits for it any more.
constexpr double LONGEST_WAIT_FOR_DISPLAY = 10;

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
    OnInitialize();
    co_await Engine::WaitUntil([this] { return IsReady(); });
    _isInitialized = true;
    Preload();
}

// Interruptions before rewarded videos.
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

// The state is that of the ad before, until this one is there.
void AdsBaseBehaviour::LoadAgain(AdFormat format) {
    const PlacementDesc* placement = Find(format);
    if (!placement) return;
    LogDebug(Format("{0} - Loading...", NameOf(format)));
    format == AdFormat::Interstitial ? OnLoadInterstitial(placement->Id) : OnLoadRewardedAd(placement->Id);
}

Engine::Task<> AdsBaseBehaviour::LoadLater(AdFormat format, std::string errorCode) {
    const int seconds = 1 << std::min(MOST_DOUBLINGS, ++_retryAttempts[format]);
    LogWarning(Format("{0} - Load failed: {1}\nRetrying in {2}s...", NameOf(format), errorCode, seconds));
    co_await Engine::Delay(seconds, Engine::Clock::Real);
    LoadAgain(format);
}

// ---- showing

bool AdsBaseBehaviour::CanShow(AdFormat format) {
    const PlacementDesc* placement = Find(format);
    if (!placement || IsShowing()) return false;
    if (format == AdFormat::Interstitial) return IsInterstitialReady(placement->Id);
    return format == AdFormat::RewardedVideo && IsRewardedAdReady(placement->Id);
}

void AdsBaseBehaviour::Show(AdFormat format, Completed completed) {
    const PlacementDesc* placement = Find(format);
    if (!placement) return completed(true);
    LogDebug(Format("Show : {0}", format));
    if (!CanShow(format)) {
        LogDebug(Format("{0} - Ad not ready", NameOf(format)));
        return completed(false);
    }
    _onCompleteToShow = std::move(completed);
    _isRewarded = _isDisplayed = false;
    GiveUpUnlessDisplayed(++_shows).Forget();
    LogDebug(Format("{0} - Showing", NameOf(format)));
    format == AdFormat::Interstitial ? OnShowInterstitialAd(placement->Id) : OnShowRewardedAd(placement->Id);
}

Engine::Task<> AdsBaseBehaviour::GiveUpUnlessDisplayed(long show) {
    co_await Engine::Delay(LONGEST_WAIT_FOR_DISPLAY, Engine::Clock::Real);
    // A device that stood still behind the ad tells of it in the frame in which it wakes up.
    co_await Engine::NextFrame();
    if (show != _shows || _isDisplayed || !IsShowing()) co_return;
    LogWarning("The ad does not come to the screen");
    Complete(false);
}

void AdsBaseBehaviour::Complete(bool isRewarded) {
    if (const Completed completed = std::exchange(_onCompleteToShow, nullptr)) completed(isRewarded);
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

// ---- what the network tells of interstitials

void AdsBaseBehaviour::OnInterstitialLoadedEvent() {
    LogInfo("Interstitial - Loaded");
    SetLoadState(AdFormat::Interstitial, PageLoadState::Ready);
    _retryAttempts[AdFormat::Interstitial] = 0;
}

void AdsBaseBehaviour::OnInterstitialFailedEvent(const std::string& errorCode) {
    LoadLater(AdFormat::Interstitial, errorCode).Forget();
}

void AdsBaseBehaviour::OnInterstitialFailedToDisplayEvent(const std::string& errorCode) {
    if (!IsShowing()) return;  // told twice
    LogWarning("Interstitial - Failed to display with error code: " + errorCode);
    LoadAgain(AdFormat::Interstitial);
    Complete(false);
}

void AdsBaseBehaviour::OnInterstitialDismissedEvent() {
    if (!_isDisplayed) return;  // told twice
    LogDebug("Interstitial - Dismissed");
    SetLoadState(AdFormat::Interstitial, PageLoadState::Closed);
    _isDisplayed = false;
    LoadAgain(AdFormat::Interstitial);
    Complete(true);
}

void AdsBaseBehaviour::OnInterstitialRevenuePaidEvent() { LogDebug("Interstitial - Revenue paid"); }

void AdsBaseBehaviour::OnInterstitialExpiredEvent() {
    LogWarning("Interstitial - Expire");
    LoadAgain(AdFormat::Interstitial);
}

// ---- of rewarded videos

void AdsBaseBehaviour::OnRewardedVideoLoadedEvent() {
    LogDebug("Rewarded ad - Loaded");
    SetLoadState(AdFormat::RewardedVideo, PageLoadState::Ready);
    _retryAttempts[AdFormat::RewardedVideo] = 0;
}

void AdsBaseBehaviour::OnRewardedVideoFailedEvent(const std::string& errorCode) {
    LoadLater(AdFormat::RewardedVideo, errorCode).Forget();
}

void AdsBaseBehaviour::OnRewardedAdFailedToDisplayEvent(const std::string& errorCode) {
    if (!IsShowing()) return;  // told twice
    LogInfo("Rewarded ad - Failed to display with error code: " + errorCode);
    LoadAgain(AdFormat::RewardedVideo);
    Complete(false);
}

void AdsBaseBehaviour::OnDisplayedEvent(AdFormat format) {
    LogDebug(Format("{0} - Displayed", NameOf(format)));
    if (IsShowing()) _isDisplayed = true;
}

void AdsBaseBehaviour::OnRewardedVideoClosedEvent() {
    LogDebug("Rewarded ad - Closed");
    SetLoadState(AdFormat::RewardedVideo, PageLoadState::Closed);
}

void AdsBaseBehaviour::OnRewardedAdReceivedRewardEvent() {
    LogDebug("Rewarded ad - Received reward");
    _isRewarded = _isDisplayed;
}

void AdsBaseBehaviour::OnRewardedAdDismissedEvent() {
    if (!_isDisplayed) return;  // told twice
    LogDebug("Rewarded ad - Dismissed");
    _isDisplayed = false;
    LoadAgain(AdFormat::RewardedVideo);
    Complete(_isRewarded);
}

void AdsBaseBehaviour::OnRewardedAdRevenuePaidEvent() { LogDebug("Rewarded ad - Revenue paid"); }

void AdsBaseBehaviour::OnRewardedVideoExpiredEvent() {
    LogWarning("Rewarded ad - Expire");
    LoadAgain(AdFormat::RewardedVideo);
}

// ---- of the banner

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
