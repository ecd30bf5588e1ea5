/*
 * Creates the game and store adapters, then loads the device id that every login here uses. Await
 * InitializeAsync before logging in, because DefaultUID is filled there.
 */
#include "extras/services/PlatformService.h"
#include "packages/logging/Log.h"
#include "packages/services/games/GooglePlayGameAdapter.h"
#include "packages/services/identity/DeviceUniqueIdentifier.h"
#include "packages/services/identity/LoginHelper.h"
#include "packages/services/store/StoreBillingAdapter.h"

namespace VelmorGames {
ENGINE_COMPONENT(PlatformService)

void PlatformService::OnCreate() {
    ComponentSingleton::OnCreate();
    _gameAdapter = std::make_unique<GooglePlayGameAdapter>();
    _iap = std::make_unique<StoreBillingAdapter>();
}

Engine::Task<> PlatformService::InitializeAsync() {
    // The flag is set before the first wait, so a second call returns at once, even while the
    // first is still waiting for the id.
    if (std::exchange(_isInit, true)) co_return Log::Verbose("PlatformService", "이미 초기화 되어 있다");
    DefaultUID = co_await DeviceUniqueIdentifier::GetUIDAsync();
    LoginHelper::LoadUID(DefaultUID);
    _gameAdapter->Initialize();
}

Engine::Task<bool> PlatformService::LoginAsync() {
    // Shared with the callback, so that the source still exists if the adapter answers after this
    // method has returned.
    const auto result = std::make_shared<Engine::CompletionSource<bool>>();
    Login(IGameAdapter::Callback([result](bool done) { result->SetResult(done); }));
    return result->GetTask();
}

std::string PlatformService::CurrentUID() const { return LoginHelper::UID(); }
void PlatformService::DeleteUID() { LoginHelper::DeleteUID(); }
}  // namespace VelmorGames
