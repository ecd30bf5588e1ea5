// Connects the game to the device's game services.
#pragma once
#include "packages/services/games/IGameAdapter.h"

namespace VelmorGames {
// Combines two sources: profile, session, achievements and scores come from the device's service,
// while guest status and the stored id belong to LoginHelper. Its own state is the two fields at
// the end. An instance must stay at its address while a login is pending, because the reply writes
// to it.
class GooglePlayGameAdapter : public IGameAdapter {
public:
    // True after a Login has succeeded, until the next Initialize or Logout. A guest login does
    // not set it, so a guest can be authenticated and yet not logged in.
    bool IsLoggedIn() const override { return _isLoggedIn; }
    void Initialize() override;
    void Login(const std::string& id, LoginCallback callback) override;

    // ---- unused in Brisel
    // The service ignores these options.
    void Initialize(bool /*isEnableSavedGames*/, bool /*isRequestEmail*/, bool /*isRequestServerAuthCode*/,
                    bool /*isRequestIdToken*/) {
        Initialize();
    }
    std::string PlayerId() const override;
    std::string PlayerName() const override;
    std::shared_ptr<const Engine::Bitmap> PlayerImage() const override;
    std::string PlayerImageUrl() const override;
    bool IsAuthenticated() const override;
    bool IsPlatformAuth() const override;
    std::string PlatformTag() const override;  // "g"; empty for a guest
    bool IsGuestUser() const override;

    void LoginGuest(const std::string& id, Callback callback) override;
    void Login(const std::string& id, Callback callback) override;
    void Logout() override;

    void ShowAchievementsUi() override;
    void UnlockAchievement(const std::string& achievementId, Callback callback) override;
    void SetDefaultLeaderBoard(const std::string& leaderBoardId) override;
    // Has no default for the last argument. Callers can omit the leaderboard only through
    // IGameAdapter, where the default is declared.
    void PostScore(std::int64_t score, Callback callback, const std::string& leaderBoardId) override;
    void ShowLeaderBoardUi() override;
    void ShowLeaderBoardUi(const std::string& leaderBoardId) override;
    void LoadFriends(FriendsCallback callback) override;

    // Calls back only if the service knows when the player was last active.
    void RequestPlayerStats(std::function<void(const Engine::PlayerStats&)> callback);
    // Not part of IGameAdapter, like the score queries below, so callers need this concrete type.
    void IncrementAchievement(const std::string& achievementId, int steps, Callback callback);
    using ScoresCallback = std::function<void(const Engine::ScorePage&)>;
    void LoadScores(const Engine::ScoreQuery& query, ScoresCallback callback,
                    const std::string& leaderboardId = "");
    void GetNextScorePage(const std::string& page, int rowCount, ScoresCallback callback);

private:
    // Empty until SetDefaultLeaderBoard is called; not saved between runs.
    std::string _defaultLeaderBoardId;
    bool _isLoggedIn = false;
};
}  // namespace VelmorGames
