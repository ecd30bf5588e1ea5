// Facade of the services around the game: ads, the store, analytics, and the platform's game service.
//
// Configure it first (SetupAnalytics, SetupInAppPurchase, the hooks of Mediation), then call InitializeAsync.
// That takes about a second, and ten at most: a service that does not respond in time continues to start in
// the background. InitializeAsync throws if the store refuses the connection; then there are no ads until
// another call succeeds.
#pragma once
#include <memory>
#include "packages/services/ads/MediationManager.h"
#include "packages/services/analytics/AnalyticsManager.h"
#include "packages/services/games/IGameAdapter.h"
#include "packages/services/store/IInAppPurchaseAdapter.h"
#include "packages/utility/Singleton.h"

namespace VelmorGames {
namespace Service {
struct ServiceSettings;
}

class VelmorService : public Utility::Singleton<VelmorService> {
public:
    VelmorService();

    std::unique_ptr<IInAppPurchaseAdapter> IAP;
    std::unique_ptr<IGameAdapter> Game;
    AnalyticsManager Analytics;
    MediationManager Mediation;
    std::string DefaultUID;  // of the device; set by InitializeAsync

    void SetupAnalytics(std::vector<AnalyticsType> types) { _analyticsTypes = std::move(types); }
    void SetupInAppPurchase(ProductTypes productTypes, IInAppPurchaseAdapter::Restored restoreCallback);
    Engine::Task<> InitializeAsync();
    bool IsInit() const { return _isInit; }

    // Signs the player in with the platform's game service.
    void Login(IGameAdapter::LoginCallback complete) { Game->Login(DefaultUID, std::move(complete)); }

    // ---- unused in Brisel
    Engine::Task<bool> LoginAsync();
    void Login(IGameAdapter::Callback complete) { Game->Login(DefaultUID, std::move(complete)); }
    std::string CurrentUID() const;
    void DeleteUID();

private:
    std::vector<PlacementDesc> GetPlacements() const;  // one for each ad format with an id in the settings
    Engine::Task<> InitializeAnalytics();
    Engine::Task<> InitializeIAPAsync(double timeout);  // real seconds
    Engine::Task<> InitializeMediationAsync();

    std::shared_ptr<const Service::ServiceSettings> _settings;
    std::vector<AnalyticsType> _analyticsTypes;
    ProductTypes _productTypes;
    IInAppPurchaseAdapter::Restored _restoreCallback;
    bool _isStarted = false, _isInit = false;
};
}  // namespace VelmorGames
