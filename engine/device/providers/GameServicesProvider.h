// The platform's service around all games: a signed-in player with achievements, leaderboards and friends.
#pragma once
#include <cstdint>
#include <vector>
#include "engine/device/providers/SignInProvider.h"

namespace Engine {
struct GamePlayer {
    std::string id, name, pictureAddress;
};

class GameServicesProvider {
public:
    using Callback = std::function<void(bool done)>;
    virtual ~GameServicesProvider() = default;
    virtual void SignIn(std::function<void(bool done, const std::string& message)> done) = 0;
    virtual bool IsSignedIn() const = 0;
    virtual GamePlayer Player() const = 0;  // empty before the sign-in

    virtual void ReportProgress(const std::string& achievement, double percent, Callback done) = 0;
    virtual void ShowAchievements() = 0;
    virtual void PostScore(const std::string& leaderboard, std::int64_t score, Callback done) = 0;
    virtual void ShowLeaderboard(const std::string& leaderboard) = 0;  // empty: all of them
    virtual void LoadFriends(std::function<void(bool done, const std::vector<GamePlayer>&)> done) = 0;
};
}  // namespace Engine
