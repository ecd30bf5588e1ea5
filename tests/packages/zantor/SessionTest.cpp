/*
 * Follows a player's session through its life: empty after installation, filled by sign-up and
 * sign-in, stored, renewed, linked to another login and cleared. The fixture does not sign in by
 * itself, so each test decides how far the session has come. Calls and session affect each other:
 * an expired session is renewed before a call, and a rejected call triggers a renewal and is then
 * repeated. The last test covers the clock that follows the server's time.
 */
#include "engine/base/Files.h"
#include "packages/zantor/session/AuthenticationRepository.h"
#include "packages/zantor/session/TimeHelper.h"
#include "Protos/account.pb.h"
#include "tests/packages/zantor/Client.h"

namespace {
using Engine::DateTime;
using Engine::RecordedCall;
using ZantorSDK::AccountLinkKind;
using ZantorSDK::LoginProvider;
using ZantorSDK::Helper::TimeHelper;

const std::string SIGN_IN = "zantor.v1.account.AccountSvc/SignIn";
const std::string SAVE = "zantor.v1.storage.StorageSvc/Save";
const std::string REFRESH = "zantor.v1.account.AccountSvc/RefreshToken";

using Session = Client;

TEST_F(Session, IsEmptyAndExpiredAfterInstallation) {
    EXPECT_FALSE(session.HasAuthKey());
    EXPECT_TRUE(session.IsExpired());
    EXPECT_EQ(session.LoginProvider(), LoginProvider::Guest);
    // A date never stored reads as the default DateTime, not as an error.
    EXPECT_EQ(session.CreateDate(), DateTime());
    EXPECT_EQ(session.PlayerId() + session.Nickname() + session.AccessToken(), "");
}

TEST_F(Session, StartsAfterGuestSignsUpAndIn) {
    ASSERT_TRUE(Await(play, ZantorClient::SignUpGuestAsync("us", "1")));
    // Has to be read before the sign-in, which would become the latest attempt.
    const auto request = LastRequest<Zantor::Protos::V1::Account::SignUpRequest>();
    EXPECT_EQ(request.nickname(), "guest");
    // The field is present although its text is empty.
    EXPECT_TRUE(request.has_extra());
    EXPECT_EQ(request.extra().value(), "");
    // After sign-up there is a login to sign in with but no player id or token yet, so the session
    // has a key and is expired at the same time.
    EXPECT_TRUE(session.HasAuthKey());
    EXPECT_EQ(session.PlayerId(), "");
    EXPECT_TRUE(session.IsExpired());

    const auto response = Await(play, ZantorClient::SignInAsync());
    EXPECT_EQ(session.PlayerId(), response.Reply->playerid());
    EXPECT_FALSE(session.IsExpired());
    play.Run(1);
    play.device.SetUtcTicks(play.device.UtcTicks() + 60 * Engine::TimeSpan::DAY);
    EXPECT_FALSE(session.IsExpired());  // a changed system clock has no effect
}

TEST_F(Session, IsEncryptedOnDisk) {
    SignIn();
    session.SetCountryCode("us");
    session.Save();
    play.Frames(1);
    const std::string stored =
        *Engine::ReadFile(std::filesystem::path(play.device.DataFolder()) / "preferences");
    // The word "zantor" begins the names of the stored settings, so finding it would mean that
    // names are legible even if the values are not.
    for (const auto& secret : {session.LoginProviderKey(), session.AccessToken(), std::string("zantor")})
        EXPECT_EQ(stored.find(secret), std::string::npos);
    // A second repository reads the same preferences, which proves that the stored form can be
    // turned back.
    const ZantorSDK::ObscuredAuthenticationRepository again;
    EXPECT_EQ(again.AccessToken(), session.AccessToken());
    EXPECT_EQ(again.AccessTokenExpires().ToUtc(), session.AccessTokenExpires().ToUtc());

    session.SetVelmorId("v");
    // Delete clears the login, the token and this id but keeps the country code.
    session.Delete();
    EXPECT_EQ(session.CountryCode(), "us");
    EXPECT_EQ(session.LoginProviderKey() + session.AccessToken() + session.VelmorId(), "");
}

TEST_F(Session, IsReadableInPreferencesOfUnencryptedRepository) {
    ZantorSDK::AuthenticationRepository plain;
    plain.SetLoginProvider(LoginProvider::Google);
    EXPECT_EQ(play.device.Preferences().GetInt("zantor.login.provider"), 2);
    plain.SetLoginProviderKey("key");
    // This repository wants more than a provider key: the answer turns true only after the player
    // id and token are set as well.
    EXPECT_FALSE(plain.HasAuthKey());
    plain.SetPlayerId("id");
    plain.SetAccessToken("token");
    EXPECT_TRUE(plain.HasAuthKey());
    const DateTime time = DateTime::Of(2024, 3, 15, 8, 5, 9, 0, Engine::DateTimeKind::Utc);
    plain.SetAccessTokenExpires(time);
    EXPECT_EQ(play.device.Preferences().GetString("zantor.access.token.expires"),
              "03/15/2024 08:05:09 +00:00");
    plain.SetCreateDate(time);
    // The creation date is stored without an offset, unlike the expiry time above.
    EXPECT_EQ(play.device.Preferences().GetString("zantor.create_date"), "03/15/2024 08:05:09");
    EXPECT_EQ(plain.CreateDate(), DateTime::Of(2024, 3, 15, 8, 5, 9));
    // The session still holds at the exact moment of expiry and ends one tick later.
    play.device.SetUtcTicks(time.Ticks());
    EXPECT_FALSE(plain.IsExpired());
    play.device.SetUtcTicks(time.Ticks() + 1);
    EXPECT_TRUE(plain.IsExpired());
    // Month 13 cannot be parsed. The result is the default DateTime, and no error is thrown.
    play.device.Preferences().SetString("zantor.access.token.expires", "13/45/2044 08:05:09 +00:00");
    EXPECT_EQ(plain.AccessTokenExpires(), DateTime());  // no such day
}

TEST_F(Session, IsRenewedOnceForConcurrentCallsIfExpired) {
    ASSERT_TRUE(Await(play, ZantorClient::SignUpGuestAsync("us", "1")));
    // Both calls start before either is awaited, while the session has no token. They must share
    // one sign-in.
    const auto first = ZantorClient::SaveStorageAsync("x", "A");
    const auto second = ZantorClient::SaveStorageAsync("x", "B");
    EXPECT_TRUE(Await(play, first));
    EXPECT_TRUE(Await(play, second));
    EXPECT_EQ(server->AttemptsOf(SIGN_IN).size(), 1u);
}

TEST_F(Session, FailedSignInReportsCauseAndDoesNotStopCall) {
    SignIn();
    server->QueueOutcome(SIGN_IN, {.status = StatusCode::NotFound});
    const auto response = Await(play, ZantorClient::SignInAsync());
    EXPECT_EQ(response.StatusCode, StatusCode::Unknown);
    // The status says only that the sign-in failed; Cause keeps what the backend answered.
    EXPECT_EQ(response.Cause, StatusCode::NotFound);
    EXPECT_TRUE(session.IsExpired());
    // The expired session makes the save try to sign in first. That fails too, and the save then
    // goes out with the token it still has.
    server->QueueOutcome(SIGN_IN, {.status = StatusCode::NotFound});
    EXPECT_TRUE(Await(play, ZantorClient::SaveStorageAsync("x", "A")));  // the old token is still valid

    // A reply due after 60 seconds passes the 10 second deadline, which is reported as the status
    // itself and not as Unknown.
    server->QueueOutcome(SIGN_IN, {.delay = 60});
    EXPECT_EQ(Await(play, ZantorClient::SignInAsync()).StatusCode, StatusCode::DeadlineExceeded);
}

TEST_F(Session, IsRenewedAndCallRepeatedIfBackendRejectsIt) {
    SignIn();
    std::string token = session.AccessToken();
    // Rejects a full round of attempts, so the save can succeed only when it is repeated after the
    // renewal.
    QueueForAllAttempts(SAVE, {.status = StatusCode::Unauthenticated});
    EXPECT_TRUE(Await(play, ZantorClient::SaveStorageAsync("x", "A")));
    EXPECT_EQ(server->AttemptsOf(REFRESH).size(), 1u);
    // Compares the old token with the new one and keeps the new one in the variable for the last
    // check of the test.
    EXPECT_NE(std::exchange(token, session.AccessToken()), session.AccessToken());

    // If the token cannot be renewed either, the stored login opens a new session, even if a callback
    // throws.
    ZantorClient::OnSessionRenewed() = [] { throw std::runtime_error("broken"); };
    // Two calls run side by side, so two full rounds of rejections are needed, ten in all.
    for (int call = 0; call < 2; ++call) QueueForAllAttempts(SAVE, {.status = StatusCode::Unauthenticated});
    server->QueueOutcome(REFRESH, {.status = StatusCode::Internal});
    const auto first = ZantorClient::SaveStorageAsync("y", "A"),
               second = ZantorClient::SaveStorageAsync("y", "B");
    EXPECT_TRUE(Await(play, first, 100));
    EXPECT_TRUE(Await(play, second, 100));
    // One sign-in comes from the start of the test, the other is shared by both calls.
    EXPECT_EQ(server->AttemptsOf(SIGN_IN).size(), 2u);
    EXPECT_NE(session.AccessToken(), token);
}

// The player signs out while a call waits for a new session, and another player signs in.
TEST_F(Session, CallIsDroppedIfAnotherPlayerSignsIn) {
    SignIn();
    QueueForAllAttempts(SAVE, {.status = StatusCode::Unauthenticated});
    const auto last = ZantorClient::SaveStorageAsync("of the first player", "A");
    // Long enough for rejections to come in, but not for the call to finish.
    play.Run(6);
    ZantorClient::SignOut();
    SignIn();
    EXPECT_FALSE(Await(play, last));
    // The second player's slot must stay empty: the first player's data may not be saved under the
    // new login.
    EXPECT_EQ(Await(play, ZantorClient::LoadStorageAsync("A")).Data, "");
}

TEST_F(Session, LinkingKeepsChosenAccount) {
    SignIn();
    const std::string guest = session.PlayerId();
    const auto google = Await(play, ZantorClient::AuthenticateLoginProviderAsync(LoginProvider::Google));
    ASSERT_TRUE(google.Result());
    const std::string key = *google.ProviderKey();
    EXPECT_FALSE(Await(play, ZantorClient::GetAccountAsync(LoginProvider::Google, key))->exists());
    // UseSource keeps the player now signed in and attaches the Google login to it.
    EXPECT_TRUE(
        Await(play, ZantorClient::LinkAccountAsync(LoginProvider::Google, key, AccountLinkKind::UseSource)));
    EXPECT_EQ(session.PlayerId(), guest);
    EXPECT_EQ(session.LoginProvider(), LoginProvider::Google);

    // Clears only what the device remembers; the linked account stays on the backend.
    session.Delete();
    SignIn();  // a new guest on a new device
    EXPECT_NE(session.PlayerId(), guest);
    // UseDest gives up the new guest for the account that already has this login. The player id
    // and token are cleared, so a new sign-in is needed, and it returns the first guest's id.
    EXPECT_TRUE(
        Await(play, ZantorClient::LinkAccountAsync(LoginProvider::Google, key, AccountLinkKind::UseDest)));
    EXPECT_EQ(session.PlayerId() + session.AccessToken(), "");
    ASSERT_TRUE(Await(play, ZantorClient::SignInAsync()).Reply);
    EXPECT_EQ(session.PlayerId(), guest);

    EXPECT_TRUE(Await(play, ZantorClient::DeleteAccountAsync()));
    EXPECT_FALSE(session.HasAuthKey());
}

TEST_F(Session, RejectsUnsupportedLoginProviders) {
    SignIn();
    EXPECT_THROW(Await(play, ZantorClient::AuthenticateLoginProviderAsync(LoginProvider::Apple)),
                 std::logic_error);
    play.device.ClearRecordedCalls();
    // Guest is not a provider one can sign out of. That gives a warning, but the session is
    // cleared all the same.
    ZantorClient::SignOut();
    EXPECT_EQ(Lines(RecordedCall::WARNING),
              (std::vector<std::string>{"[W] [ZantorClient] Guest는 지원하지 않는 로그인 제공자이다"}));
    EXPECT_FALSE(session.HasAuthKey());

    // A player who closes the provider's dialog causes an ordinary failure, while the unsupported
    // provider above throws.
    play.device.Services().signIn.outcome = Engine::SignInResult::CANCELLED;
    EXPECT_FALSE(Await(play, ZantorClient::AuthenticateLoginProviderAsync(LoginProvider::Google)).Result());
    EXPECT_FALSE(
        Await(play, ZantorClient::SignUpAsync(LoginProvider::Google, "Tin", "us", "1", std::nullopt)));
}

TEST_F(Session, ClockAdoptsServerTimeOnlyIfDeviceIsFarOff) {
    // Pairs of the server's lead in seconds and the shift the clock must take over. Differences up
    // to 5 seconds either way are ignored, while -10 and 3600 are adopted in full.
    for (const auto& [ahead, adopted] : {std::pair{3, 0}, {5, 0}, {-5, 0}, {-10, -10}, {3600, 3600}}) {
        const DateTime device(play.device.UtcTicks(), Engine::DateTimeKind::Utc);
        TimeHelper::SetServerTime(device.AddSeconds(ahead));
        EXPECT_NEAR((TimeHelper::UtcNow() - device).TotalSeconds(), adopted, 0.01) << ahead;
    }
    const DateTime now = TimeHelper::UtcNow();
    // Here the exact moment already counts as expired, unlike in the unencrypted repository.
    EXPECT_TRUE(TimeHelper::Expired(now));
    EXPECT_FALSE(TimeHelper::Expired(now.AddSeconds(1)));
    play.device.zoneOffsetTicks = 9 * Engine::TimeSpan::HOUR;
    EXPECT_EQ(TimeHelper::Now().ToUtc(), now);
    EXPECT_EQ(TimeHelper::Now().Offset().Hours(), 9);
    // The adopted shift stays in place while time runs on, so two seconds of play add two seconds.
    play.Run(2);
    EXPECT_NEAR((TimeHelper::UtcNow() - now).TotalSeconds(), 2, 0.01);
}
}  // namespace
