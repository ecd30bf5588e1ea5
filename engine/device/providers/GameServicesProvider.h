// The platform's game service: a signed-in player with achievements, leaderboards and friends. All callbacks
// may run on any thread.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
struct Bitmap;

struct GamePlayer {
    std::string id, name, pictureAddress;
    std::shared_ptr<const Bitmap> picture = nullptr;  // null until loaded, or if there is none
};

struct PlayerStats {
    std::optional<int> daysSinceLastPlayed;
};

struct ScoreQuery {
    enum Start { TOP, AROUND_PLAYER } start = TOP;
    enum Collection { EVERYBODY, FRIENDS } collection = EVERYBODY;
    enum Span { TODAY, THIS_WEEK, ALL_TIME } span = ALL_TIME;
    int rows = 25;
};

struct ScorePage {
    struct Row {
        int rank = 0;
        GamePlayer player;
        std::int64_t score = 0;
    };
    std::vector<Row> rows;
    std::string next;  // id of the next page; empty: this is the last
};

class GameServicesProvider {
public:
    using Callback = std::function<void(bool done)>;
    using ScoresCallback = std::function<void(bool done, const ScorePage&)>;
    virtual ~GameServicesProvider() = default;
    virtual void SignIn(std::function<void(bool done, const std::string& message)> done) = 0;
    virtual bool IsSignedIn() const = 0;
    virtual GamePlayer Player() const = 0;  // empty before the sign-in

    // ---- unused in Brisel
    virtual void LoadStats(std::function<void(bool done, const PlayerStats&)> done) = 0;
    virtual void ReportProgress(const std::string& achievement, double percent, Callback done) = 0;
    virtual void Increment(const std::string& achievement, int steps, Callback done) = 0;
    virtual void ShowAchievements() = 0;
    virtual void PostScore(const std::string& leaderboard, std::int64_t score, Callback done) = 0;
    virtual void LoadScores(const std::string& leaderboard, const ScoreQuery& query, ScoresCallback done) = 0;
    virtual void LoadNextScores(const std::string& page, int rows, ScoresCallback done) = 0;
    virtual void ShowLeaderboard(const std::string& leaderboard) = 0;  // empty: all of them
    virtual void LoadFriends(std::function<void(bool done, const std::vector<GamePlayer>&)> done) = 0;
};
}  // namespace Engine
