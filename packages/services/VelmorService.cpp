/*
 * Brings the services up in a fixed order: settings and device id, the core, analytics and the
 * game service, then the store, and finally the ads, which nobody waits for. Two flags divide this
 * work. _isStarted keeps analytics and the game service from starting twice, while _isInit is set
 * only after the store step has returned, so a call that ended in an exception there can be
 * repeated.
 */
#include "packages/services/VelmorService.h"
#include "packages/logging/Log.h"
#include "packages/services/core/ServicesCoreInitializer.h"
#include "packages/services/games/GooglePlayGameAdapter.h"
#include "packages/services/identity/DeviceUniqueIdentifier.h"
#include "packages/services/identity/LoginHelper.h"
#include "packages/services/settings/ServiceSettings.h"
#include "packages/services/store/StoreBillingAdapter.h"
#include "packages/utility/Timeout.h"

namespace VelmorGames {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "VelmorService";
// Start-up timeouts in real seconds. The store depends on the core, so the core's time counts towards its
// own.
constexpr double CORE_TIMEOUT = 1, ANALYTICS_TIMEOUT = 4, STORE_TIMEOUT = 4;

void LogTime(const std::string& what, double began) {
    Log::Debug(CATEGORY, "{0} 초기화 시간 : {1}", what, Engine::RealSeconds() - began);
}
}  // namespace

VelmorService::VelmorService()
    : IAP(std::make_unique<StoreBillingAdapter>()), Game(std::make_unique<GooglePlayGameAdapter>()) {}

void VelmorService::SetupInAppPurchase(ProductTypes productTypes,
                                       IInAppPurchaseAdapter::Restored restoreCallback) {
    _productTypes = std::move(productTypes);
    _restoreCallback = std::move(restoreCallback);
}

Task<> VelmorService::InitializeAsync() {
    if (_isInit) co_return Log::Info(CATEGORY, "이미 초기화 되어 있다");
    _settings = Service::ServiceSettings::Load();
    DefaultUID = co_await DeviceUniqueIdentifier::GetUIDAsync();
    LoginHelper::LoadUID(DefaultUID);
    const double began = Engine::RealSeconds();
    co_await CompletesWithin(CORE_TIMEOUT, ServicesCoreInitializer::InitializeAsync());
    // If the core took 0.4 seconds, the store gets 3.6. The rest is computed before analytics
    // start, so waiting for them does not shorten it.
    const double storeTimeout = STORE_TIMEOUT - (Engine::RealSeconds() - began);
    if (!std::exchange(_isStarted, true)) {  // a repeated call only connects the store
        co_await InitializeAnalytics();
        Game->Initialize();
    }
    co_await InitializeIAPAsync(storeTimeout);
    // Not reached if the store step throws. Two overlapping calls can both pass the check at the
    // top; the exchange lets only one of them start the ads.
    if (!std::exchange(_isInit, true)) InitializeMediationAsync().Forget();
}

// ---- start-up steps

// A failure is only logged: the game works without analytics.
Task<> VelmorService::InitializeAnalytics() {
    const double began = Engine::RealSeconds();
    try {
        Analytics.AddAnalytics(_analyticsTypes);
        co_await CompletesWithin(ANALYTICS_TIMEOUT, Analytics.InitializeAsync(_analyticsTypes));
        LogTime("Analytics", began);
    } catch (const std::exception& error) {
        Log::Debug(CATEGORY, "Analytics are disabled: {0}", error.what());
    }
}

Task<> VelmorService::InitializeIAPAsync(double timeout) {
    const double began = Engine::RealSeconds();
    // Both members are passed without std::move, because a repeated InitializeAsync needs them
    // again.
    co_await CompletesWithin(timeout, IAP->ConnectBillingAsync(_productTypes, _restoreCallback));
    LogTime("IAP", began);
}

Task<> VelmorService::InitializeMediationAsync() {
    const double began = Engine::RealSeconds();
    // GetPlacements may throw, but it does so inside this task, which InitializeAsync does not
    // await.
    co_await Mediation.InitializeAsync(GetPlacements());
    LogTime("Mediation", began);
}

std::vector<PlacementDesc> VelmorService::GetPlacements() const {
    if (!_settings) throw std::runtime_error("VelmorServiceSettings are missing; ads are disabled");
    std::vector<PlacementDesc> placements;
    const auto add = [&](const std::string& id, AdFormat format) {
        // An id of nothing but white space counts as absent, like an empty one. Other ids are kept
        // exactly as written.
        if (id.find_first_not_of(" \t\r\n") != id.npos) placements.push_back({id, format});
    };
    add(_settings->AndroidAds.bannerId, AdFormat::Banner);
    add(_settings->AndroidAds.interstitialId, AdFormat::Interstitial);
    add(_settings->AndroidAds.rewardedVideoId, AdFormat::RewardedVideo);
    return placements;
}

// ---- the player

Task<bool> VelmorService::LoginAsync() {
    const auto result = std::make_shared<Engine::CompletionSource<bool>>();
    // The callback shares ownership of the source, as it may run after this function has returned.
    // The cast selects the overload of Login that reports a bool.
    Login(IGameAdapter::Callback([result](bool done) { result->SetResult(done); }));
    return result->GetTask();
}

std::string VelmorService::CurrentUID() const { return LoginHelper::UID(); }
void VelmorService::DeleteUID() { LoginHelper::DeleteUID(); }
}  // namespace VelmorGames
