// For runs without a game service: the player is always a guest; achievements, leaderboards, friends and
// saved games do nothing.
#pragma once
#include "packages/services/games/IGameAdapter.h"

namespace VelmorGames {
// Answers questions about the player from three sources: public fields for name and picture,
// LoginHelper for the guest state, and its own flag for the login. Logging in and out changes the
// last two; the fields stay as they were set.
class EditorGameAdapter : public IGameAdapter {
public:
    std::string playerName, playerImageUrl;
    std::shared_ptr<const Engine::Bitmap> playerImage;

    // Stays empty even after a login; the id passed to Login goes to LoginHelper instead.
    std::string PlayerId() const override { return ""; }
    std::string PlayerName() const override { return playerName; }
    std::shared_ptr<const Engine::Bitmap> PlayerImage() const override { return playerImage; }
    std::string PlayerImageUrl() const override { return playerImageUrl; }
    // Follows the state in LoginHelper and not _isLoggedIn, so the two can differ: LoginGuest
    // alone leaves the flag as it was.
    bool IsAuthenticated() const override { return IsGuestUser(); }
    bool IsLoggedIn() const override { return _isLoggedIn; }
    bool IsPlatformAuth() const override { return true; }
    std::string PlatformTag() const override { return "n"; }
    bool IsGuestUser() const override;

    void Initialize() override;
    void LoginGuest(const std::string& id, Callback callback) override;
    void Login(const std::string& id, Callback callback) override;
    void Login(const std::string& id, LoginCallback callback) override;
    void Logout() override;

    // Callbacks given to the empty methods from here on are dropped without a call, so a caller
    // must not wait for one.
    void ShowAchievementsUi() override {}
    void UnlockAchievement(const std::string&, Callback) override {}
    void SetDefaultLeaderBoard(const std::string&) override {}
    void PostScore(std::int64_t, Callback, const std::string&) override {}
    void ShowLeaderBoardUi() override {}
    void ShowLeaderBoardUi(const std::string&) override {}
    void LoadFriends(FriendsCallback) override {}

    // These three override nothing, so they can't be called through IGameAdapter.
    void SavedGameData(const std::string&, Callback) {}
    void LoadGameData(std::function<void(const std::string&)>) {}
    void DeleteGameData(Callback) {}

private:
    bool _isLoggedIn = false;
};
}  // namespace VelmorGames
