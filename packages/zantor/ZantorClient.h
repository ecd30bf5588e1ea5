#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/core/Task.h"
#include "packages/zantor/calls/CallInvoker.h"
#include "packages/zantor/calls/CallTicket.h"
#include "packages/zantor/records/GetExtraResponse.h"
#include "packages/zantor/records/InventoryItem.h"
#include "packages/zantor/records/LeaderboardDto.h"
#include "packages/zantor/records/LoadStorageResponse.h"
#include "packages/zantor/records/MailDto.h"
#include "packages/zantor/records/SignInResponse.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/session/IAuthorizationProvider.h"

namespace Zantor::Protos::V1 {
namespace Account {
class GetReply;
class RefreshTokenReply;
class SignUpReply;
}  // namespace Account
namespace Inventory {
class DecreaseReply;
class GetReply;
class IncreaseExpirableItemReply;
class IncreaseReply;
class RetrieveAllExpirableItemsReply;
class RetrieveAllItemsReply;
}  // namespace Inventory
namespace Leaderboard {
class GetClosedLeaderboardsReply;
class GetScoreReply;
class SearchClosedScoresReply;
class SearchScoresReply;
}  // namespace Leaderboard
namespace Order {
class PurchaseWithCashReply;
class PurchaseWithCurrencyReply;
}  // namespace Order
namespace Player {
class GetRandomsReply;
}  // namespace Player
}  // namespace Zantor::Protos::V1

namespace ZantorSDK {
namespace Protos = Zantor::Protos::V1;
using Engine::CancellationToken;
using Engine::Task;

// A reply of the backend as it came, or nothing when the call failed. Include the message's header to read
// it.
template <class Reply>
using Answer = Task<std::optional<Reply>>;

// The store that issued a receipt.
enum class ReceiptProvider { Unknown = 0, Apple = 1, Google = 2, Samsung = 3, OneStore = 4 };

// The game's way to its backend. All operations are static and work on the one client of the running
// application. None of them fails: whatever goes wrong comes back as false, as no reply, or as a record
// without Result. They go on when the object that started them is destroyed.
class ZantorClient {
public:
    // Connects to the backend; may be done again at any time, and calls under way then finish on the old
    // line. The store must live as long as the application. Throws when the address is not of the form
    // https://host:port.
    static void Initialize(const std::string& serverAddress,
                           IAuthenticationRepository& authenticationRepository, int deadlineSeconds);
    static IAuthenticationRepository* AuthenticationRepository() {
        return Instance()._authenticationRepository;
    }

    // Before Initialize: the authority (PEM) that vouches for a backend on this machine, or another way to
    // reach the backend at all, such as one inside the program.
    using Connector = std::function<std::unique_ptr<Transport>(const std::string& serverAddress)>;
    static void TrustLocalServer(std::string authority);
    static void SetConnector(Connector connector) { Instance()._connector = std::move(connector); }

    // Called when the backend says that the player has signed in elsewhere, that his account is gone while the game
    // still acts for it (or his provider, that he is somebody else), that this version of the game is too old, or when
    // it does not answer in time.
    static std::function<void()>& OnSessionConflict() { return Instance()._onSessionConflict; }
    static std::function<void()>& OnAccountGone() { return Instance()._onAccountGone; }
    // His session had ended, and a call is about to go on with a new one: whoever cancels it now, keeps it back. Or
    // there is none, since his provider wants to see him first, and asks him nothing in mid-game.
    static std::function<void()>& OnSignedInAgain() { return Instance()._onSignedInAgain; }
    static std::function<void()>& OnSignInNeeded() { return Instance()._onSignInNeeded; }
    static std::function<void()>& OnVersionNotSupported() { return Instance()._onVersionNotSupported; }
    static std::function<void()>& OnDeadline() { return Instance()._onDeadline; }

    // Accounts. These do not sign in by themselves.
    static Answer<Protos::Account::SignUpReply> SignUpAsync(std::string nickname, std::string countryCode,
                                                            std::string avatarName, LoginProvider provider,
                                                            std::string providerKey,
                                                            std::optional<std::string> extra,
                                                            CancellationToken token = {});
    static Answer<Protos::Account::SignUpReply> SignUpAsync(LoginProvider provider, std::string nickname,
                                                            std::string countryCode, std::string avatarName,
                                                            std::optional<std::string> extra,
                                                            CancellationToken token = {});
    static Answer<Protos::Account::SignUpReply> SignUpGuestAsync(std::string countryCode,
                                                                 std::string avatarName,
                                                                 CancellationToken token = {});
    static Task<DTOs::SignInResponse> SignInAsync(int correlationId = 0, CancellationToken token = {});
    static Answer<Protos::Account::RefreshTokenReply> RefreshTokenAsync(int correlationId,
                                                                        CancellationToken token = {});
    static void SignOut();
    static Task<AuthResponse> AuthenticateLoginProviderAsync(LoginProvider provider);
    static Answer<Protos::Account::GetReply> GetAccountAsync(LoginProvider provider, std::string providerKey,
                                                             CancellationToken token = {});
    static Task<bool> ValidateNicknameAsync(std::string nickname, CancellationToken token = {});

    // Everything from here on acts for the signed-in player and signs in again when the session has run out.
    static Task<bool> LinkAccountAsync(LoginProvider provider, std::string providerKey,
                                       AccountLinkKind linkKind, CancellationToken token = {});
    static Task<bool> DeleteAccountAsync(CancellationToken token = {});

    static Task<bool> ChangeNicknameAsync(std::string nickname, CancellationToken token = {},
                                          Ticket ticket = {});
    static Task<bool> ChangeAvatarNameAsync(std::string avatarName, CancellationToken token = {});
    static Task<bool> UpdateExtraAsync(std::string extra, CancellationToken token = {}, Ticket ticket = {});
    static Task<DTOs::GetExtraResponse> GetExtraAsync(CancellationToken token = {});
    static Answer<Protos::Player::GetRandomsReply> GetRandomPlayersAsync(std::int32_t count,
                                                                         CancellationToken token = {});

    static Task<bool> SaveStorageAsync(std::string data, std::string storageName,
                                       CancellationToken token = {}, Ticket ticket = {});
    static Task<DTOs::LoadStorageResponse> LoadStorageAsync(std::string storageName,
                                                            CancellationToken token = {});

    static Answer<Protos::Inventory::IncreaseReply> IncreaseItemAsync(std::string itemName,
                                                                      std::int64_t count,
                                                                      CancellationToken token = {});
    static Answer<Protos::Inventory::IncreaseReply> IncreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                                       CancellationToken token = {},
                                                                       Ticket ticket = {});
    static Answer<Protos::Inventory::DecreaseReply> DecreaseItemAsync(std::string itemName,
                                                                      std::int64_t count,
                                                                      CancellationToken token = {});
    static Answer<Protos::Inventory::DecreaseReply> DecreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                                       CancellationToken token = {},
                                                                       Ticket ticket = {});
    static Answer<Protos::Inventory::GetReply> GetItemAsync(std::string itemName,
                                                            CancellationToken token = {});
    static Answer<Protos::Inventory::RetrieveAllItemsReply> RetrieveAllItemsAsync(
        CancellationToken token = {});
    static Answer<Protos::Inventory::IncreaseExpirableItemReply> IncreaseExpirableItemAsync(
        std::string itemName, std::int64_t minutes, CancellationToken token = {});
    static Answer<Protos::Inventory::RetrieveAllExpirableItemsReply> RetrieveAllExpirableItemsAsync(
        CancellationToken token = {});
    static Task<bool> DeleteExpirableItemAsync(std::string itemName, CancellationToken token = {});

    static Answer<Protos::Order::PurchaseWithCashReply> PurchaseWithCashAsync(
        std::string productId, ReceiptProvider provider, bool useSandbox, std::string receiptData,
        bool useHive, CancellationToken token = {}, Ticket ticket = {});
    static Answer<Protos::Order::PurchaseWithCurrencyReply> PurchaseWithCurrencyAsync(
        std::string productId, CancellationToken token = {});

    static Task<bool> ReportScoreAsync(std::vector<std::string> leaderboardIds, double score,
                                       CancellationToken token = {});
    static Answer<Protos::Leaderboard::GetScoreReply> GetScoreAsync(std::string leaderboardId,
                                                                    CancellationToken token = {});
    static Answer<Protos::Leaderboard::SearchScoresReply> SearchScoresAsync(std::string leaderboardId,
                                                                            std::int32_t pageNumber,
                                                                            std::int32_t pageSize,
                                                                            CancellationToken token = {});
    static Answer<Protos::Leaderboard::SearchClosedScoresReply> SearchClosedScoresAsync(
        std::string leaderboardId, std::int32_t pageNumber, std::int32_t pageSize,
        CancellationToken token = {});
    static Task<DTOs::GetLeaderboardResponse> GetLeaderboardsAsync(CancellationToken token = {});
    static Answer<Protos::Leaderboard::GetClosedLeaderboardsReply> GetClosedLeaderboardsAsync(
        CancellationToken token = {});
    static Task<bool> LogGameEventAsync(std::string leaderboardName, double score, std::int32_t playTime,
                                        Engine::DateTime startTime, Engine::DateTime endTime,
                                        std::string version, CancellationToken token = {});

    static Task<DTOs::SearchMailResponse> SearchMailAsync(std::int32_t pageNumber, std::int32_t pageSize,
                                                          CancellationToken token = {});
    static Task<DTOs::TakeMailRewardResponse> TakeRewardItems(std::string mailId,
                                                              CancellationToken token = {});
    static Task<DTOs::TakeMailRewardResponse> TakeAllRewardItems(CancellationToken token = {});

    // Runs one call of the signed-in player: func gets the number under which its log lines stand, and
    // exceptionFunc makes the result of a failure, which otherwise is the empty value of T. A call that finds the
    // session gone is made once more as soon as there is a new one.
    template <class T>
    static Task<T> RequestWithAuthAsync(std::function<Task<T>(int)> func,
                                        std::function<T()> exceptionFunc = {});

    static bool IsDev();  // connected to a server for developers
    static Engine::Color GetDevColor() { return {1, 0, 0, 1}; }
    static int GenerateNextRequestId() { return Instance()._nextRequestId++; }

    // What a call is built from.
    static ZantorClient& Instance();
    std::optional<Engine::DateTime> Deadline() const;  // of a call that is built now
    const Metadata& GetHeaders() const { return _metadata; }
    CallInvoker GetInvokerWithAuth(int correlationId) const;
    CallInvoker GetInvokerWithNonAuth(int correlationId) const { return GetInvokerWithAuth(correlationId); }
    // Without effect: each call asks the store for the token of the moment.
    void UpsertAuthentication(const std::string& /*accessToken*/) {}
    std::unique_ptr<IAuthorizationProvider> CreateAuthorizationProvider(LoginProvider provider) const;
    // The provider's word for that login, which the backend wants to see; empty if there is none.
    std::string ProofOf(const std::string& providerKey) const;

private:
    // Holds a lock until the end of the block. Take it with co_await Free(lock).
    class Hold {
    public:
        explicit Hold(bool& lock) : _lock(lock) { _lock = true; }
        Hold(const Hold&) = delete;
        ~Hold() { _lock = false; }

    private:
        bool& _lock;
    };
    static auto Free(const bool& lock) {
        return Engine::WaitWhile([&lock] { return lock; });
    }

    void EnsureClientConnection(const std::string& serverAddress);
    static Task<> SignInIfExpired(int correlationId);
    static Task<DTOs::SignInResponse> SignInAgain(int correlationId);
    static Task<DTOs::SignInResponse> SignIn(int correlationId, CancellationToken token, bool mayAsk);
    static Task<StatusCode> RenewProof(bool mayAsk);
    static Task<bool> RenewSession(std::string formerToken, int correlationId);
    static bool HasLeftSession(const std::string& token);
    static void ReactTo(StatusCode status, int correlationId);

    std::shared_ptr<Channel> _channel;
    Metadata _metadata;
    IAuthenticationRepository* _authenticationRepository = nullptr;
    std::string _serverUrl;
    int _deadlineSeconds = 0;
    int _nextRequestId = 1;
    std::optional<AuthResponse> _proof;  // the latest
    bool _signInLock = false;            // an operation looks at the session, and perhaps signs in
    bool _sessionLock = false;  // a new session is on its way: of two, the later one must be stored last
    std::string _localAuthority;
    Connector _connector;
    std::function<void()> _onSessionConflict;
    std::function<void()> _onAccountGone;
    std::function<void()> _onSignedInAgain;
    std::function<void()> _onSignInNeeded;
    std::function<void()> _onVersionNotSupported;
    std::function<void()> _onDeadline;
};

template <class T>
Task<T> ZantorClient::RequestWithAuthAsync(std::function<Task<T>(int)> func,
                                           std::function<T()> exceptionFunc) {
    const int id = GenerateNextRequestId();
    for (bool isLast = false;; isLast = true) {
        std::optional<StatusCode> status;
        std::string token;
        try {
            co_await SignInIfExpired(id);
            token = AuthenticationRepository()->AccessToken();
            co_return co_await func(id);
        } catch (const RpcError& error) {
            status = error.status;
        } catch (...) {
            // Every failure ends in the same value.
        }
        if (status == StatusCodeExtension::SessionConflict && HasLeftSession(token))
            status = StatusCode::Unauthenticated;
        if (status) ReactTo(*status, id);
        if (status != StatusCode::Unauthenticated || isLast || !co_await RenewSession(token, id)) break;
    }
    co_return exceptionFunc ? exceptionFunc() : T();
}
}  // namespace ZantorSDK
