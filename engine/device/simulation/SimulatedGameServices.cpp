/*
 * Answers sign-in, achievements, scores and friends through the queue, with success depending on
 * one flag. The answer to SignIn sets that flag; the other requests copy it when they are made.
 */
#include "engine/device/simulation/SimulatedGameServices.h"

#include "engine/base/Format.h"

namespace Engine {
void SimulatedGameServices::SignIn(std::function<void(bool, const std::string&)> done) {
    Note(Deed::SIGN_IN, "game services");
    Answer([this, done = std::move(done)] {
        // Read when the answer runs, so a test can still change it after the call. A failed
        // attempt also ends an earlier sign-in.
        _signedIn = available;
        done(available, available ? "" : "Not available");
    });
}

void SimulatedGameServices::ReportProgress(const std::string& achievement, double percent, Callback done) {
    Note(Deed::ACHIEVEMENT, Format("{0} {1}", achievement, percent));
    // A report made right after SignIn, before its answer has run, gets false, though its deed is
    // noted.
    Answer([done = std::move(done), reported = _signedIn] { done(reported); });
}

void SimulatedGameServices::PostScore(const std::string& leaderboard, std::int64_t score, Callback done) {
    Note(Deed::SCORE, Format("{0} {1}", leaderboard, score));
    Answer([done = std::move(done), posted = _signedIn] { done(posted); });
}

void SimulatedGameServices::LoadFriends(std::function<void(bool, const std::vector<GamePlayer>&)> done) {
    Answer([done = std::move(done), loaded = _signedIn] { done(loaded, {}); });
}
}  // namespace Engine
