// A game service with a single player and without a user interface.
#pragma once
#include <map>
#include "engine/device/providers/GameServicesProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
// Plays the part of a game service for one local player, whose state is a sign-in flag and a map
// of best scores. Both last only as long as this object. Requests without data of their own end in
// Reply, which passes the flag to the callback, while the show methods do nothing.
class SimulatedGameServices : public GameServicesProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    bool available = true;

    void SignIn(std::function<void(bool, const std::string&)> done) override;
    bool IsSignedIn() const override { return _signedIn; }
    // Before sign-in this is a default GamePlayer, so callers must not expect an id.
    GamePlayer Player() const override {
        return _signedIn ? GamePlayer{"local-player", "Player", ""} : GamePlayer();
    }
    void LoadStats(std::function<void(bool, const PlayerStats&)> done) override;
    void ReportProgress(const std::string& achievement, double percent, Callback done) override;
    void Increment(const std::string& achievement, int steps, Callback done) override;
    void ShowAchievements() override {}
    void PostScore(const std::string& leaderboard, std::int64_t score, Callback done) override;
    void LoadScores(const std::string& leaderboard, const ScoreQuery& query, ScoresCallback done) override;
    void LoadNextScores(const std::string& page, int rows, ScoresCallback done) override;
    void ShowLeaderboard(const std::string&) override {}
    void LoadFriends(std::function<void(bool, const std::vector<GamePlayer>&)> done) override;

private:
    // Every request succeeds if the player is signed in.
    void Reply(const char* call, Callback done) {
        // The flag is read through this when the callback runs, so the object must outlive its
        // pending replies.
        CallBackLater(call, QUICK, [this, done = std::move(done)] { done(_signedIn); });
    }
    // Seconds, used only with realistic delays; otherwise delay applies.
    static constexpr DelayRange QUICK{0.1, 0.4};
    bool _signedIn = false;
    std::map<std::string, std::int64_t> _best;  // the player's best scores, by leaderboard
};
}  // namespace Engine
