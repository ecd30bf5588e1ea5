// A game service with one player and nobody else.
#pragma once
#include "engine/device/providers/GameServicesProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
// IsSignedIn and Player change together when the answer to SignIn runs, not when SignIn is called.
// Achievements and leaderboards have no display here, so their Show methods do nothing.
class SimulatedGameServices : public GameServicesProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    // False makes the next answer to SignIn a failure; a player who is already signed in stays so
    // until then.
    bool available = true;

    void SignIn(std::function<void(bool, const std::string&)> done) override;
    bool IsSignedIn() const override { return _signedIn; }
    GamePlayer Player() const override {
        return _signedIn ? GamePlayer{"local-player", "Player", ""} : GamePlayer();
    }
    void ReportProgress(const std::string& achievement, double percent, Callback done) override;
    void ShowAchievements() override {}
    void PostScore(const std::string& leaderboard, std::int64_t score, Callback done) override;
    void ShowLeaderboard(const std::string&) override {}
    void LoadFriends(std::function<void(bool, const std::vector<GamePlayer>&)> done) override;

private:
    bool _signedIn = false;
};
}  // namespace Engine
