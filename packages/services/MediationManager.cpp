#include "packages/services/MediationManager.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"

namespace VelmorGames {
using Engine::AdEvent;
using Engine::AdKind;

namespace {
constexpr auto CATEGORY = "MediationManager";
constexpr double RETRY = 30;  // seconds until an ad that did not load is asked for again
Engine::AdProvider& Ads() { return Engine::App().device.Providers().ads; }
}  // namespace

void MediationManager::Start(std::string rewardedUnit) {
    _unit = std::move(rewardedUnit);
    Ads().Start([this](const AdEvent& event) { Engine::App().Post([this, event] { OnAdEvent(event); }); });
    Load();
}

void MediationManager::Load() {
    _state = PageLoadState::Loading;
    Ads().Load(AdKind::Rewarded, _unit);
}

void MediationManager::ShowRewardVideo(std::string pageName, Completed completed) {
    ShowAsync(std::move(pageName), std::move(completed)).Forget();
}

Engine::Task<> MediationManager::ShowAsync(std::string pageName, Completed completed) {
    const std::string state = boost::describe::enum_to_string(_state, "");
    Log::Debug(CATEGORY, "ShowAsync : " + pageName + " " + state);
    const bool offline = Engine::App().device.Reachability() == Engine::Reachability::None;
    if (offline || _state == PageLoadState::None) {
        if (HandlePopupNetworkError) co_await HandlePopupNetworkError();
    } else if (_state == PageLoadState::Ready && !_completed) {
        WouldHaveBeenBackgroundModeBecauseOfThis = true;
        _completed = std::move(completed);
        _rewarded = false;
        Ads().Show(AdKind::Rewarded, _unit);
        co_return;
    } else {
        Log::Warning(CATEGORY, "광고 보기 실패 : " + pageName + "은 " + state + " 상태여서 실패했다.");
        if (HandlePopupPreparing) co_await HandlePopupPreparing();
    }
    completed(false);
}

void MediationManager::OnAdEvent(const AdEvent& event) {
    if (event.ad != AdKind::Rewarded) return;
    switch (event.kind) {
        case AdEvent::LOADED:
            _state = PageLoadState::Ready;
            break;
        case AdEvent::LOAD_FAILED:
            _state = PageLoadState::NoFill;
            Engine::App().Run([this]() -> Engine::Task<> {
                co_await Engine::Delay(RETRY, Engine::Clock::Real);
                if (_state == PageLoadState::NoFill) Load();
            });
            break;
        case AdEvent::REWARDED:
            _rewarded = true;
            break;
        case AdEvent::DISPLAY_FAILED:
            Finish(false);
            break;
        case AdEvent::HIDDEN:
            Finish(_rewarded);
            break;
        default:
            break;
    }
}

void MediationManager::Finish(bool watched) {
    Load();
    if (const Completed completed = std::exchange(_completed, nullptr)) completed(watched);
}
}  // namespace VelmorGames
