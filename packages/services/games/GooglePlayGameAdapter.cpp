/*
 * Translates the game's calls into requests to the device's game services and hands the replies
 * back through callbacks. Signing in also writes the player's id and login state through
 * LoginHelper, which is where guest status is read from. Two notions of being signed in exist side
 * by side: the flag kept here for this run, and the session of the service itself. Scores go to a
 * default leaderboard unless the caller names one.
 */
#include "packages/services/games/GooglePlayGameAdapter.h"
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"
#include "packages/services/identity/LoginHelper.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames {

namespace {
constexpr auto CATEGORY = "GooglePlayGameAdapter";
constexpr double UNLOCKED = 100;  // percent
Engine::GameServicesProvider& Service() { return Engine::App().device.Providers().gameServices; }

// Lets callers pass an empty callback: the reply is then ignored instead of raising
// std::bad_function_call.
std::function<void(bool)> Once(IGameAdapter::Callback callback) {
    return ServiceCallbacks::Once<bool>([callback = std::move(callback)](bool done) {
        if (callback) callback(done);
    });
}

// Drops the success flag, so the callback receives a page after a failure too. Unlike in the
// helper above, the callback must not be empty.
auto OncePage(GooglePlayGameAdapter::ScoresCallback callback) {
    return ServiceCallbacks::Once<bool, const Engine::ScorePage&>(
        [callback = std::move(callback)](bool, const Engine::ScorePage& page) { callback(page); });
}
}  // namespace

// ---- the player

std::string GooglePlayGameAdapter::PlayerId() const { return Service().Player().id; }
std::string GooglePlayGameAdapter::PlayerName() const { return Service().Player().name; }
std::shared_ptr<const Engine::Bitmap> GooglePlayGameAdapter::PlayerImage() const {
    return Service().Player().picture;
}
std::string GooglePlayGameAdapter::PlayerImageUrl() const { return Service().Player().pictureAddress; }
bool GooglePlayGameAdapter::IsGuestUser() const { return LoginHelper::IsGuest(); }
bool GooglePlayGameAdapter::IsPlatformAuth() const { return Service().IsSignedIn(); }
// A guest passes without any session at the service.
bool GooglePlayGameAdapter::IsAuthenticated() const { return IsGuestUser() || IsPlatformAuth(); }
std::string GooglePlayGameAdapter::PlatformTag() const { return IsGuestUser() ? "" : "g"; }

// ---- signing in

void GooglePlayGameAdapter::Initialize() {
    Log::Verbose(CATEGORY, "GooglePlayGameAdapter Initialize");
    // Resets only the flag; the stored id and login state stay.
    _isLoggedIn = false;
}

// Does not contact the service: it stores the state and id and calls back before returning. The
// logged-in flag is left as it was.
void GooglePlayGameAdapter::LoginGuest(const std::string& id, Callback callback) {
    LoginHelper::SetLoginState(LoginState::Guest);
    LoginHelper::SetNewUID(id);
    if (callback) callback(true);
}

void GooglePlayGameAdapter::Login(const std::string& id, Callback callback) {
    // LoginCallback selects the overload below, which does the work; its message is dropped here.
    Login(id, LoginCallback([callback = std::move(callback)](bool done, const std::string&) {
              if (callback) callback(done);
          }));
}

// Stores the given id, which is that of the device, not the player's id at the service.
void GooglePlayGameAdapter::Login(const std::string& id, LoginCallback callback) {
    Service().SignIn(ServiceCallbacks::Once<bool, const std::string&>(
        [this, id, callback = std::move(callback)](bool done, const std::string& message) {
            // A failed attempt changes nothing: an id and state stored earlier remain in place.
            if (done) {
                _isLoggedIn = true;
                LoginHelper::SetLoginState(LoginState::PlatformAuth);
                LoginHelper::SetNewUID(id);
            }
            // Comes after the id is stored, so the callback can already read the new one from
            // LoginHelper.
            if (callback) callback(done, message);
        }));
}

// Clears the flag and the stored identity without telling the service, so IsPlatformAuth can still
// be true while IsLoggedIn is false.
void GooglePlayGameAdapter::Logout() {
    _isLoggedIn = false;
    LoginHelper::DeleteUID();
    LoginHelper::SetLoginState(LoginState::None);
}

// ---- achievements, boards, friends

void GooglePlayGameAdapter::ShowAchievementsUi() { Service().ShowAchievements(); }
void GooglePlayGameAdapter::UnlockAchievement(const std::string& achievementId, Callback callback) {
    // An unlock is sent as full progress, in one step.
    Service().ReportProgress(achievementId, UNLOCKED, Once(std::move(callback)));
}
void GooglePlayGameAdapter::IncrementAchievement(const std::string& achievementId, int steps,
                                                 Callback callback) {
    Service().Increment(achievementId, steps, Once(std::move(callback)));
}

void GooglePlayGameAdapter::SetDefaultLeaderBoard(const std::string& leaderBoardId) {
    _defaultLeaderBoardId = leaderBoardId;
}
void GooglePlayGameAdapter::PostScore(std::int64_t score, Callback callback,
                                      const std::string& leaderBoardId) {
    // SetDefaultLeaderBoard must have been called before anyone relies on the default; until then
    // an empty id goes to the service.
    Service().PostScore(leaderBoardId.empty() ? _defaultLeaderBoardId : leaderBoardId, score,
                        Once(std::move(callback)));
}
// Passes an empty id on as it is; the default leaderboard is not used here, unlike in PostScore.
void GooglePlayGameAdapter::ShowLeaderBoardUi() { Service().ShowLeaderboard(""); }
void GooglePlayGameAdapter::ShowLeaderBoardUi(const std::string& leaderBoardId) {
    Service().ShowLeaderboard(leaderBoardId);
}
void GooglePlayGameAdapter::LoadScores(const Engine::ScoreQuery& query, ScoresCallback callback,
                                       const std::string& leaderboardId) {
    Service().LoadScores(leaderboardId.empty() ? _defaultLeaderBoardId : leaderboardId, query,
                         OncePage(std::move(callback)));
}
// Continues from a page received earlier. No leaderboard is given, so the default plays no part.
void GooglePlayGameAdapter::GetNextScorePage(const std::string& page, int rowCount, ScoresCallback callback) {
    Service().LoadNextScores(page, rowCount, OncePage(std::move(callback)));
}

void GooglePlayGameAdapter::LoadFriends(FriendsCallback callback) {
    Service().LoadFriends(ServiceCallbacks::Once<bool, const std::vector<Engine::GamePlayer>&>(
        [callback = std::move(callback)](bool done, const std::vector<Engine::GamePlayer>& friends) {
            Log::Verbose(CATEGORY, "Friends loaded OK : {0}", done);
            // Called after a failure as well, with done set to false, so the receiver has to check
            // it before using the list. The callback must not be empty.
            callback(done, friends);
        }));
}

void GooglePlayGameAdapter::RequestPlayerStats(std::function<void(const Engine::PlayerStats&)> callback) {
    Service().LoadStats(ServiceCallbacks::Once<bool, const Engine::PlayerStats&>(
        [callback = std::move(callback)](bool done, const Engine::PlayerStats& stats) {
            // The day count is optional and is dereferenced below. On a failure or a missing count
            // the caller hears nothing and must not wait for a reply.
            if (!done || !stats.daysSinceLastPlayed) return;
            callback(stats);
            Log::Verbose(CATEGORY, "It has been {0} days", *stats.daysSinceLastPlayed);
        }));
}
}  // namespace VelmorGames
