/*
 * Sends the account requests to the backend and keeps the resulting login, profile and tokens in
 * the local repository. Signing up stores the provider and its key but no tokens; SignInAsync then
 * sends that stored login and receives the tokens, which RefreshTokenAsync later renews. Signing
 * in and refreshing share one session lock, because both replace the tokens. Failed calls mostly
 * come back as nullopt, false or a failure reply instead of an exception.
 */
#include <fmt/format.h>

#include <exception>

#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"
#include "packages/zantor/calls/ErrorFilter.h"
#include "packages/zantor/Operation.h"
#include "packages/zantor/session/GoogleAuthorization.h"
#include "packages/zantor/session/TimeHelper.h"
#include "packages/zantor/ZantorInitializer.h"
#include "Protos/account.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Account;
using google::protobuf::Empty;

namespace {
constexpr const char* LOG = "ZantorClient";
constexpr const char* SERVICE = "zantor.v1.account.AccountSvc";
constexpr const char *GUEST_NICKNAME = "guest", *NO_KEY = "";
constexpr const char* EMPTY_EXTRA = "";  // is sent, unlike nullopt

// These casts go by number, so each enumerator here must have the same value as its counterpart in
// the proto files. A new one has to be added on both sides.
auto ToProto(LoginProvider provider) { return static_cast<Zantor::Protos::Common::LoginProvider>(provider); }
auto ToProto(DeviceType device) { return static_cast<Zantor::Protos::Common::DeviceType>(device); }
auto ToProto(AccountLinkKind kind) { return static_cast<LinkRequest::AccountLinkKind>(kind); }

std::string NameOf(LoginProvider provider) { return boost::describe::enum_to_string(provider, "?"); }

// Serves both SignInReply and RefreshTokenReply, which have the same token fields. It only sets
// the values; the callers save them.
template <class Reply>
void StoreTokens(const Reply& reply) {
    Repository().SetAccessToken(reply.accesstoken());
    Repository().SetRefreshToken(reply.refreshtoken());
    if (!reply.has_refreshtokenexpires()) throw Engine::FormatError("the reply has no session expiry");
    // The access token has no expiry of its own: the session ends with the refresh token.
    Repository().SetAccessTokenExpires(ToUtc(reply.refreshtokenexpires()));
}

// A reply without a session expiry or server time throws here, and SignInAsync turns that into a
// failure reply.
void StoreSession(const SignInReply& reply) {
    Repository().SetPlayerId(reply.playerid());
    Repository().SetNickname(reply.nickname());
    Repository().SetAvatarName(reply.avatarname());
    StoreTokens(reply);
    Repository().Save();
    if (!reply.has_servernowtime()) throw Engine::FormatError("the reply has no server time");
    Helper::TimeHelper::SetServerTime(ToUtc(reply.servernowtime()));
}

// Ten minutes ago, because the expiry is compared with the backend's clock, which may be behind the device's.
void MarkExpired() {
    const Engine::DateTime now(Engine::App().device.UtcTicks(), Engine::DateTimeKind::Utc);
    // At 12:00 UTC this stores 11:50. A backend clock that is five minutes behind, at 11:55, still
    // finds that time in the past.
    Repository().SetAccessTokenExpires(Helper::ToDeviceZone(now.AddMinutes(-10)));
}

// Takes the login from the repository, not from arguments, so a provider and key must have been
// stored before, as SignUpAsync and LinkAccountAsync do.
SignInRequest StoredLogin() {
    auto request = ForPlayer<SignInRequest>();
    request.set_device(ToProto(Repository().Device()));
    request.set_provider(ToProto(Repository().LoginProvider()));
    request.set_providerkey(Repository().LoginProviderKey());
    return request;
}
}  // namespace

ReplyTask<SignUpReply> ZantorClient::SignUpAsync(std::string nickname, std::string countryCode,
                                                 std::string avatarName, LoginProvider provider,
                                                 std::string providerKey, std::optional<std::string> extra,
                                                 CancellationToken token) {
    try {
        auto request = ForPlayer<SignUpRequest>();
        request.set_nickname(nickname);
        request.set_countrycode(countryCode);
        request.set_avatarname(avatarName);
        request.set_provider(ToProto(provider));
        request.set_providerkey(providerKey);
        // mutable_extra() creates the submessage, so calling it for nullopt as well would send an
        // extra that the caller left out.
        if (extra) request.mutable_extra()->set_value(*extra);
        SignUpReply reply =
            co_await CallAsync<SignUpReply>(GenerateNextRequestId(), {SERVICE, "SignUp"}, request, token);
        Repository().SetLoginProvider(provider);
        // Keeps the key of the reply, not the argument: guests pass NO_KEY, and StoredLogin later
        // sends whatever is stored here.
        Repository().SetLoginProviderKey(reply.providerkey());
        Repository().SetNickname(reply.nickname());
        Repository().SetAvatarName(reply.avatarname());
        Repository().Save();
        co_return reply;
    } catch (const std::exception&) {
        co_return std::nullopt;
    }
}

// Signs in with the provider first and uses the key it returns to sign up. Guests skip that step
// and get GUEST_NICKNAME, whatever nickname was passed. A failed provider sign-in gives nullopt,
// but an unsupported provider throws out of this overload, because the exception of
// AuthenticateLoginProviderAsync is not caught here.
ReplyTask<SignUpReply> ZantorClient::SignUpAsync(LoginProvider provider, std::string nickname,
                                                 std::string countryCode, std::string avatarName,
                                                 std::optional<std::string> extra, CancellationToken token) {
    if (provider == LoginProvider::Guest) {
        co_return co_await SignUpAsync(GUEST_NICKNAME, countryCode, avatarName, provider, NO_KEY, extra,
                                       token);
    }
    const AuthResponse response = co_await AuthenticateLoginProviderAsync(provider);
    if (!response.Result()) {
        Log::Error(LOG, fmt::format("{} 로그인 실패", NameOf(provider)));
        co_return std::nullopt;
    }
    co_return co_await SignUpAsync(nickname, countryCode, avatarName, provider, *response.ProviderKey(),
                                   extra, token);
}

ReplyTask<SignUpReply> ZantorClient::SignUpGuestAsync(std::string countryCode, std::string avatarName,
                                                      CancellationToken token) {
    return SignUpAsync(GUEST_NICKNAME, std::move(countryCode), std::move(avatarName), LoginProvider::Guest,
                       NO_KEY, EMPTY_EXTRA, std::move(token));
}

// Reports failures in the result instead of throwing. Cause holds the actual reason, while
// StatusCode stays Unknown unless ErrorFilter lets that reason through. A correlationId of 0 asks
// for a new one.
Task<DTOs::SignInResponse> ZantorClient::SignInAsync(int correlationId, CancellationToken token) {
    DTOs::SignInResponse failure{StatusCode::Unknown, std::nullopt, StatusCode::Unknown};
    // Keep the wait and the lock together: another co_await between them would let a different
    // coroutine take the lock first. The lock is then held until this coroutine ends, including
    // the network call.
    co_await Unlocked(Instance()._sessionLock);
    const ScopedLock lock(Instance()._sessionLock);
    try {
        if (correlationId == 0) correlationId = GenerateNextRequestId();
        const SignInReply reply =
            co_await CallAsync<SignInReply>(correlationId, {SERVICE, "SignIn"}, StoredLogin(), token);
        StoreSession(reply);
        co_return DTOs::SignInResponse{StatusCode::OK, reply, StatusCode::OK};
    } catch (const std::exception& error) {
        failure.Cause = CauseOf(error);
        if (ErrorFilter::IsPassedThrough(failure.Cause)) failure.StatusCode = failure.Cause;
    }
    // Reached only after a failure, since success has returned above. The stored access token then
    // counts as expired until new tokens are stored.
    if (AuthenticationRepository()) MarkExpired();
    co_return failure;
}

// Uses the correlationId as given, even 0. On failure it returns nullopt and, unlike SignInAsync,
// does not mark the stored token as expired.
ReplyTask<RefreshTokenReply> ZantorClient::RefreshTokenAsync(int correlationId, CancellationToken token) {
    co_await Unlocked(Instance()._sessionLock);
    const ScopedLock lock(Instance()._sessionLock);
    try {
        // Filled only once the lock is held, so that it carries the tokens of a sign-in or refresh
        // that finished during the wait.
        auto request = ForPlayer<RefreshTokenRequest>();
        request.set_accesstoken(Repository().AccessToken());
        request.set_refreshtoken(Repository().RefreshToken());
        RefreshTokenReply reply =
            co_await CallAsync<RefreshTokenReply>(correlationId, {SERVICE, "RefreshToken"}, request, token);
        StoreTokens(reply);
        Repository().Save();
        co_return reply;
    } catch (const std::exception&) {
        co_return std::nullopt;
    }
}

void ZantorClient::SignOut() {
    // The provider has to be read before the repository is deleted. Guests have no authorization
    // provider, so for them only the repository is cleared.
    if (const auto provider = Instance().CreateAuthorizationProvider(Repository().LoginProvider()))
        provider->SignOut();
    Repository().Delete();
}

// The caller owns the result. Null means that the provider is unsupported: SignOut skips it, while
// AuthenticateLoginProviderAsync throws.
std::unique_ptr<IAuthorizationProvider> ZantorClient::CreateAuthorizationProvider(
    LoginProvider provider) const {
    if (provider == LoginProvider::Google) {
        const auto* initializer = Engine::App().scenes.FindFirst<ZantorInitializer>();
        return std::make_unique<GoogleAuthorization>(
            Engine::App().device.Providers().signIn,
            initializer ? initializer->Settings.googleWebClientId : std::string());
    }
    Log::Warning(LOG, fmt::format("{}는 지원하지 않는 로그인 제공자이다", NameOf(provider)));
    return nullptr;
}

Task<AuthResponse> ZantorClient::AuthenticateLoginProviderAsync(LoginProvider provider) {
    const auto authorization = Instance().CreateAuthorizationProvider(provider);
    if (!authorization) throw Engine::InvalidOperationError("unsupported login provider " + NameOf(provider));
    // Awaited here rather than handed on as a task, because the authorization object lives in this
    // coroutine and has to outlast its own sign-in.
    co_return co_await authorization->SignInAsync();
}

// Looks up the login passed in, not the stored one, and leaves the repository alone. The reason
// for a nullopt is not passed on.
ReplyTask<GetReply> ZantorClient::GetAccountAsync(LoginProvider provider, std::string providerKey,
                                                  CancellationToken token) {
    try {
        auto request = ForPlayer<GetRequest>();
        request.set_provider(ToProto(provider));
        request.set_providerkey(providerKey);
        co_return co_await CallAsync<GetReply>(GenerateNextRequestId(), {SERVICE, "Get"}, request, token);
    } catch (const std::exception&) {
        co_return std::nullopt;
    }
}

// False means either that the backend rejects the nickname or that the call failed, so it does not
// prove that the name is invalid.
Task<bool> ZantorClient::ValidateNicknameAsync(std::string nickname, CancellationToken token) {
    try {
        auto request = ForPlayer<ValidateNicknameRequest>();
        request.set_nickname(nickname);
        const auto reply = co_await CallAsync<ValidateNicknameReply>(
            GenerateNextRequestId(), {SERVICE, "ValidateNickname"}, request, token);
        co_return reply.isvalid();
    } catch (const std::exception&) {
        co_return false;
    }
}

Task<bool> ZantorClient::LinkAccountAsync(LoginProvider provider, std::string providerKey,
                                          AccountLinkKind linkKind, CancellationToken token) {
    // Captures by value: this function is no coroutine, so its parameters may be gone by the time
    // the request is filled or answered.
    const auto fill = [=](LinkRequest& request) {
        request.set_provider(ToProto(provider));
        request.set_providerkey(providerKey);
        request.set_linkkind(ToProto(linkKind));
    };
    return Request<bool, LinkRequest, Empty>({SERVICE, "Link"}, token, fill, [=](const Empty&) {
        // The account that already has this login replaces the current one: the next sign-in opens it.
        if (linkKind == AccountLinkKind::UseDest) Repository().Delete();
        // Has to come after Delete, so that the new login remains in the repository for
        // StoredLogin to send.
        Repository().SetLoginProvider(provider);
        Repository().SetLoginProviderKey(providerKey);
        Repository().Save();
        return true;
    });
}

Task<bool> ZantorClient::DeleteAccountAsync(CancellationToken token) {
    // The local data is deleted only when the backend has replied, so after a failed call the
    // login is still there for another try.
    return Request<bool, DeleteRequest, Empty>({SERVICE, "Delete"}, token, NoFields(), [](const Empty&) {
        Repository().Delete();
        return true;
    });
}
}  // namespace ZantorSDK
