/*
 * Answers the game's requests for sign-in, achievements and scores from memory. SignIn decides
 * _signedIn, and the other requests read that flag when their callback runs, not when the request
 * is made. A request sent just before sign-in completes can therefore still succeed. PostScore
 * fills _best, from which LoadScores builds its page.
 */
#include "simulation/SimulatedGameServices.h"

#include "engine/base/Format.h"

namespace Engine {
void SimulatedGameServices::SignIn(std::function<void(bool, const std::string&)> done) {
    Note(RecordedCall::SIGN_IN, "game services");
    const auto signIn = [this, done = std::move(done)] {
        // The network is tested after the delay, so a change during the wait counts. A failed
        // attempt also ends an earlier sign-in.
        const bool isOnline = _simulation.IsOnline();
        _signedIn = available && isOnline;
        // Being offline takes precedence: with available false and no network the message is
        // "NetworkError", not "Not available".
        const std::string message = _signedIn ? "" : isOnline ? "Not available" : "NetworkError";
        CallBack("SignIn", [this, done, message] { done(_signedIn, message); });
    };
    Later(signIn, DelayRange{1, 1});
}

void SimulatedGameServices::LoadStats(std::function<void(bool, const PlayerStats&)> done) {
    CallBackLater("LoadStats", QUICK, [this, done = std::move(done)] { done(_signedIn, PlayerStats()); });
}

void SimulatedGameServices::ReportProgress(const std::string& achievement, double percent, Callback done) {
    Note(RecordedCall::ACHIEVEMENT, Format("{0} {1}", achievement, percent));
    Reply("ReportProgress", std::move(done));
}

void SimulatedGameServices::Increment(const std::string& achievement, int steps, Callback done) {
    Note(RecordedCall::ACHIEVEMENT, Format("{0} +{1}", achievement, steps));
    Reply("Increment", std::move(done));
}

void SimulatedGameServices::PostScore(const std::string& leaderboard, std::int64_t score, Callback done) {
    Note(RecordedCall::SCORE, Format("{0} {1}", leaderboard, score));
    // try_emplace stores the score only for a new leaderboard and otherwise returns the existing
    // entry. Posting 50, 30 and 70 leaves 50, 50 and 70.
    auto& best = _best.try_emplace(leaderboard, score).first->second;
    best = std::max(best, score);
    Reply("PostScore", std::move(done));
}

void SimulatedGameServices::LoadScores(const std::string& leaderboard, const ScoreQuery&,
                                       ScoresCallback done) {
    // The rows are collected now, so a score posted during the delay is not in this page.
    ScorePage page;
    if (const auto best = _best.find(leaderboard); best != _best.end())
        page.rows.push_back({1, Player(), best->second});
    CallBackLater("LoadScores", QUICK, [=, this] { done(_signedIn, page); });
}

void SimulatedGameServices::LoadNextScores(const std::string&, int, ScoresCallback done) {
    CallBackLater("LoadNextScores", QUICK, [this, done = std::move(done)] { done(_signedIn, ScorePage()); });
}

void SimulatedGameServices::LoadFriends(std::function<void(bool, const std::vector<GamePlayer>&)> done) {
    CallBackLater("LoadFriends", QUICK, [this, done = std::move(done)] { done(_signedIn, {}); });
}
}  // namespace Engine
