// A smaller VelmorService for games that only need the player's identity: without ads, and its start waits
// only for the device id.
#pragma once
#include <memory>
#include "packages/services/analytics/AnalyticsManager.h"
#include "packages/services/games/IGameAdapter.h"
#include "packages/services/store/IInAppPurchaseAdapter.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames {
class PlatformService : public Utility::ComponentSingleton<PlatformService> {
public:
    void OnCreate() override;
    Engine::Task<> InitializeAsync();

    IGameAdapter& Game() const { return *_gameAdapter; }
    IInAppPurchaseAdapter& IAP() const { return *_iap; }
    AnalyticsManager Analytics;
    std::string DefaultUID;

    Engine::Task<bool> LoginAsync();
    void Login(IGameAdapter::Callback complete) { _gameAdapter->Login(DefaultUID, std::move(complete)); }
    void Login(IGameAdapter::LoginCallback complete) { _gameAdapter->Login(DefaultUID, std::move(complete)); }
    std::string CurrentUID() const;
    void DeleteUID();

private:
    std::unique_ptr<IGameAdapter> _gameAdapter;
    std::unique_ptr<IInAppPurchaseAdapter> _iap;
    bool _isInit = false;

    BOOST_DESCRIBE_CLASS(PlatformService, (ComponentSingleton), (), (), ())
};
}  // namespace VelmorGames
