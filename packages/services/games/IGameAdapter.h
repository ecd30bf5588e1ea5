// The platform's game service: the player's profile there, achievements, leaderboards and friends.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>
#include "engine/device/providers/GameServicesProvider.h"

namespace VelmorGames {
class IGameAdapter {
public:
    using Callback = std::function<void(bool)>;
    using LoginCallback = std::function<void(bool, const std::string& message)>;
    using FriendsCallback = std::function<void(bool, const std::vector<Engine::GamePlayer>&)>;
    virtual ~IGameAdapter() = default;

    virtual bool IsLoggedIn() const = 0;  // in this run
    virtual void Initialize() = 0;
    virtual void Login(const std::string& id, LoginCallback callback) = 0;

    // ---- unused in Brisel
    virtual std::string PlayerId() const = 0;
    virtual std::string PlayerName() const = 0;
    virtual std::shared_ptr<const Engine::Bitmap> PlayerImage() const = 0;  // may be null
    virtual std::string PlayerImageUrl() const = 0;
    virtual bool IsAuthenticated() const = 0;  // a guest always is
    virtual bool IsPlatformAuth() const = 0;
    virtual std::string PlatformTag() const = 0;
    virtual bool IsGuestUser() const = 0;

    virtual void LoginGuest(const std::string& id, Callback callback) = 0;
    virtual void Login(const std::string& id, Callback callback) = 0;
    virtual void Logout() = 0;  // the service itself keeps the player signed in

    virtual void ShowAchievementsUi() = 0;
    virtual void UnlockAchievement(const std::string& achievementId, Callback callback) = 0;
    virtual void SetDefaultLeaderBoard(const std::string& leaderBoardId) = 0;
    // An empty id means the default leaderboard.
    virtual void PostScore(std::int64_t score, Callback callback, const std::string& leaderBoardId = "") = 0;
    virtual void ShowLeaderBoardUi() = 0;
    virtual void ShowLeaderBoardUi(const std::string& leaderBoardId) = 0;
    virtual void LoadFriends(FriendsCallback callback) = 0;
};
}  // namespace VelmorGames
