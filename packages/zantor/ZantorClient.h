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

// A reply of the backend; nullopt if the call failed. Include the message's header to read it.
template <class Reply>
using ReplyTask = Task<std::optional<Reply>>;

// The store that issued a receipt.
enum class ReceiptProvider { Unknown = 0, Apple = 1, Google = 2, Samsung = 3, OneStore = 4 };

// The client of the game's backend. All operations are static, and use the one client of the running
// application. They do not throw: a failure returns false, nullopt, or a record without Result. They continue
// when the object that started them is destroyed.
class ZantorClient {
public:
    // Connects to the backend. May be called again at any time: calls in flight finish on the previous
    // connection. The repository must live as long as the application. Throws if the address does not have
    // the form https://host:port.
    static void Initialize(const std::string& serverAddress,
                           IAuthenticationRepository& authenticationRepository, int deadlineSeconds);
    static IAuthenticationRepository* AuthenticationRepository() {
        return Instance()._authenticationRepository;
    }

    // Set before Initialize: the only certificate (PEM) to trust; empty: those that the system trusts.
    static void SetCertificate(std::string certificate) { Instance()._certificate = std::move(certificate); }
    // Set before Initialize to replace the network, such as by a backend inside the program.
    using Connector = std::function<std::unique_ptr<Transport>(const std::string& serverAddress)>;
    static void SetConnector(Connector connector) { Instance()._connector = std::move(connector); }

    // Another device has taken over the session.
    static std::function<void()>& OnSessionConflict() { return Instance()._onSessionConflict; }
    // The backend has no such account.
    static std::function<void()>& OnAccountMissing() { return Instance()._onAccountMissing; }
    // The session had expired, and a call is about to continue with a new one. The callback may cancel it.
    static std::function<void()>& OnSessionRenewed() { return Instance()._onSessionRenewed; }

    // Accounts. These operations do not sign in by themselves.
    static ReplyTask<Protos::Account::SignUpReply> SignUpAsync(std::string nickname, std::string countryCode,
                                                               std::string avatarName, LoginProvider provider,
                                                               std::string providerKey,
                                                               std::optional<std::string> extra,
                                                               CancellationToken token = {});
    static ReplyTask<Protos::Account::SignUpReply> SignUpGuestAsync(std::string countryCode,
                                                                    std::string avatarName,
                                                                    CancellationToken token = {});
    // The correlation id marks the log lines of a call; 0 means a new one.
    static Task<DTOs::SignInResponse> SignInAsync(int correlationId = 0, CancellationToken token = {});
    static ReplyTask<Protos::Account::RefreshTokenReply> RefreshTokenAsync(int correlationId,
                                                                           CancellationToken token = {});
    static void SignOut();
    static Task<AuthResponse> AuthenticateLoginProviderAsync(LoginProvider provider);
    static ReplyTask<Protos::Account::GetReply> GetAccountAsync(LoginProvider provider,
                                                                std::string providerKey,
                                                                CancellationToken token = {});

    // All following operations act for the signed-in player, and sign in again if the session has expired.
    static Task<bool> LinkAccountAsync(LoginProvider provider, std::string providerKey,
                                       AccountLinkKind linkKind, CancellationToken token = {});
    static Task<bool> DeleteAccountAsync(CancellationToken token = {});
    static Task<bool> ChangeNicknameAsync(std::string nickname, CancellationToken token = {});
    static Task<bool> UpdateExtraAsync(std::string extra, CancellationToken token = {}, Ticket ticket = {});
    static Task<bool> SaveStorageAsync(std::string data, std::string storageName,
                                       CancellationToken token = {}, Ticket ticket = {});
    static Task<DTOs::LoadStorageResponse> LoadStorageAsync(std::string storageName,
                                                            CancellationToken token = {});
    static ReplyTask<Protos::Inventory::IncreaseReply> IncreaseItemsAsync(
        std::vector<DTOs::InventoryItem> items, CancellationToken token = {}, Ticket ticket = {});
    static ReplyTask<Protos::Inventory::DecreaseReply> DecreaseItemsAsync(
        std::vector<DTOs::InventoryItem> items, CancellationToken token = {}, Ticket ticket = {});
    static ReplyTask<Protos::Inventory::RetrieveAllItemsReply> RetrieveAllItemsAsync(
        CancellationToken token = {});
    static ReplyTask<Protos::Order::PurchaseWithCashReply> PurchaseWithCashAsync(
        std::string productId, ReceiptProvider provider, bool useSandbox, std::string receiptData,
        bool useHive, CancellationToken token = {}, Ticket ticket = {});

    // Runs one call for the signed-in player. func receives the correlation id for its log lines.
    // exceptionFunc creates the result of a failure; the default is an empty T. If the backend does not
    // accept the session any more, the call is repeated once with a new one.
    template <class T>
    static Task<T> RequestWithAuthAsync(std::function<Task<T>(int)> func,
                                        std::function<T()> exceptionFunc = {});
    static int GenerateNextRequestId() { return Instance()._nextRequestId++; }
    static Engine::Color GetDevColor() { return {1, 0, 0, 1}; }  // for a development server

    // The parts of a call.
    static ZantorClient& Instance();
    std::optional<Engine::DateTime> Deadline() const;  // for a call that begins now
    const Metadata& GetHeaders() const { return _metadata; }
    CallInvoker GetInvokerWithAuth(int correlationId) const;
    std::unique_ptr<IAuthorizationProvider> CreateAuthorizationProvider(LoginProvider provider) const;

    // ---- unused in Brisel
    // The backend does not support this version of the game any more.
    static std::function<void()>& OnVersionNotSupported() { return Instance()._onVersionNotSupported; }
    // The backend has not replied in time.
    static std::function<void()>& OnDeadline() { return Instance()._onDeadline; }
    static bool IsDev();  // connected to a development server
    CallInvoker GetInvokerWithNonAuth(int correlationId) const { return GetInvokerWithAuth(correlationId); }
    // Has no effect: each call reads the current token from the repository.
    void UpsertAuthentication(const std::string& /*accessToken*/) {}

    static ReplyTask<Protos::Account::SignUpReply> SignUpAsync(LoginProvider provider, std::string nickname,
                                                               std::string countryCode,
                                                               std::string avatarName,
                                                               std::optional<std::string> extra,
                                                               CancellationToken token = {});
    static Task<bool> ValidateNicknameAsync(std::string nickname, CancellationToken token = {});
    static Task<bool> ChangeAvatarNameAsync(std::string avatarName, CancellationToken token = {});
    static Task<DTOs::GetExtraResponse> GetExtraAsync(CancellationToken token = {});
    static ReplyTask<Protos::Player::GetRandomsReply> GetRandomPlayersAsync(std::int32_t count,
                                                                            CancellationToken token = {});

    static ReplyTask<Protos::Inventory::IncreaseReply> IncreaseItemAsync(std::string itemName,
                                                                         std::int64_t count,
                                                                         CancellationToken token = {});
    static ReplyTask<Protos::Inventory::DecreaseReply> DecreaseItemAsync(std::string itemName,
                                                                         std::int64_t count,
                                                                         CancellationToken token = {});
    static ReplyTask<Protos::Inventory::GetReply> GetItemAsync(std::string itemName,
                                                               CancellationToken token = {});
    static ReplyTask<Protos::Inventory::IncreaseExpirableItemReply> IncreaseExpirableItemAsync(
        std::string itemName, std::int64_t minutes, CancellationToken token = {});
    static ReplyTask<Protos::Inventory::RetrieveAllExpirableItemsReply> RetrieveAllExpirableItemsAsync(
        CancellationToken token = {});
    static Task<bool> DeleteExpirableItemAsync(std::string itemName, CancellationToken token = {});
    static ReplyTask<Protos::Order::PurchaseWithCurrencyReply> PurchaseWithCurrencyAsync(
        std::string productId, CancellationToken token = {});

    static Task<bool> ReportScoreAsync(std::vector<std::string> leaderboardIds, double score,
                                       CancellationToken token = {});
    static ReplyTask<Protos::Leaderboard::GetScoreReply> GetScoreAsync(std::string leaderboardId,
                                                                       CancellationToken token = {});
    static ReplyTask<Protos::Leaderboard::SearchScoresReply> SearchScoresAsync(std::string leaderboardId,
                                                                               std::int32_t pageNumber,
                                                                               std::int32_t pageSize,
                                                                               CancellationToken token = {});
    static ReplyTask<Protos::Leaderboard::SearchClosedScoresReply> SearchClosedScoresAsync(
        std::string leaderboardId, std::int32_t pageNumber, std::int32_t pageSize,
        CancellationToken token = {});
    static Task<DTOs::GetLeaderboardResponse> GetLeaderboardsAsync(CancellationToken token = {});
    static ReplyTask<Protos::Leaderboard::GetClosedLeaderboardsReply> GetClosedLeaderboardsAsync(
        CancellationToken token = {});
    static Task<bool> LogGameEventAsync(std::string leaderboardName, double score, std::int32_t playTime,
                                        Engine::DateTime startTime, Engine::DateTime endTime,
                                        std::string version, CancellationToken token = {});

    static Task<DTOs::SearchMailResponse> SearchMailAsync(std::int32_t pageNumber, std::int32_t pageSize,
                                                          CancellationToken token = {});
    static Task<DTOs::TakeMailRewardResponse> TakeRewardItems(std::string mailId,
                                                              CancellationToken token = {});
    static Task<DTOs::TakeMailRewardResponse> TakeAllRewardItems(CancellationToken token = {});

private:
    // Holds a lock until the end of the block. Wait for it with co_await Unlocked(lock) first.
    class ScopedLock {
    public:
        explicit ScopedLock(bool& flag) : _lock(flag) { _lock = true; }
        ScopedLock(const ScopedLock&) = delete;
        ~ScopedLock() { _lock = false; }

    private:
        bool& _lock;
    };
    static auto Unlocked(const bool& flag) {
        return Engine::WaitWhile([&flag] { return flag; });
    }

    void EnsureClientConnection(const std::string& serverAddress);
    static Task<> SignInIfExpired(int correlationId);
    static Task<DTOs::SignInResponse> SignInAgain(int correlationId);
    static Task<bool> RenewSession(std::string previousToken, int correlationId);
    static bool IsEarlierSession(const std::string& token);
    static void ReactTo(StatusCode status, int correlationId);

    std::shared_ptr<Channel> _channel;
    Metadata _metadata;
    IAuthenticationRepository* _authenticationRepository = nullptr;
    std::string _serverUrl;
    int _deadlineSeconds = 0;
    int _nextRequestId = 1;
    bool _signInLock = false;   // held while an operation checks the session, and perhaps signs in
    bool _sessionLock = false;  // held while a new session is requested: the latest must be stored last
    std::string _certificate;
    Connector _connector;
    std::function<void()> _onSessionConflict;
    std::function<void()> _onAccountMissing;
    std::function<void()> _onSessionRenewed;
    std::function<void()> _onVersionNotSupported;
    std::function<void()> _onDeadline;
};

template <class T>
Task<T> ZantorClient::RequestWithAuthAsync(std::function<Task<T>(int)> func,
                                           std::function<T()> exceptionFunc) {
    const int id = GenerateNextRequestId();
    for (bool isRetry = false;; isRetry = true) {
        std::optional<StatusCode> status;
        std::string token;
        try {
            co_await SignInIfExpired(id);
            token = AuthenticationRepository()->AccessToken();
            co_return co_await func(id);
        } catch (const RpcError& error) {
            status = error.status;
        } catch (...) {
            // All failures return the same value.
        }
        if (status == StatusCodeExtension::SessionConflict && IsEarlierSession(token))
            status = StatusCode::Unauthenticated;
        if (status) ReactTo(*status, id);
        if (status != StatusCode::Unauthenticated || isRetry || !co_await RenewSession(token, id)) break;
    }
    co_return exceptionFunc ? exceptionFunc() : T();
}
}  // namespace ZantorSDK
