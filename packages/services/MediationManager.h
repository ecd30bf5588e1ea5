// Rewarded ads. One is kept loaded; whoever asks for it hears exactly once
// whether it was watched to its end, on the main thread. What the player is told
// when there is no network or no ad yet is the game's business: it sets hooks.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include "engine/core/Task.h"
#include "engine/device/providers/AdProvider.h"

namespace VelmorGames {
enum class PageLoadState { None, Ready, Closed, Loading, NotLoading, NoFill, Error };
BOOST_DESCRIBE_ENUM(PageLoadState, None, Ready, Closed, Loading, NotLoading, NoFill, Error)

class MediationManager {
public:
    using Completed = std::function<void(bool)>;
    using Hook = std::function<Engine::Task<>()>;

    Hook HandlePopupNetworkError, HandlePopupPreparing;
    // An ad covers the game: the pause that follows is its.
    bool WouldHaveBeenBackgroundModeBecauseOfThis = false;

    void Start(std::string rewardedUnit);  // begins to load
    void ShowRewardVideo(std::string pageName, Completed completed);
    PageLoadState RewardedState() const { return _state; }

private:
    Engine::Task<> ShowAsync(std::string pageName, Completed completed);
    void OnAdEvent(const Engine::AdEvent& event);
    void Load();
    void Finish(bool watched);

    std::string _unit;
    PageLoadState _state = PageLoadState::None;
    Completed _completed;  // of the ad on the screen
    bool _rewarded = false;
};
}  // namespace VelmorGames
