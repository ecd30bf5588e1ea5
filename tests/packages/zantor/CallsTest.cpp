/*
 * Checks how the client carries out a single remote call: repeats, the deadline, cancellation, the
 * statuses it reports, the log line and the headers. A test queues outcomes for a method on the
 * in-process server, starts an operation and lets Await drive the game until it ends. It then
 * judges the result by the attempts the server has recorded, the callbacks and the lines the
 * device has recorded.
 */
#include <google/protobuf/empty.pb.h>

#include <set>

#include "Protos/inventory.pb.h"
#include "tests/packages/zantor/Client.h"

namespace {
using Engine::RecordedCall;
using testing::Test;
using ZantorSDK::StatusCodeExtension;

const std::string SAVE = "zantor.v1.storage.StorageSvc/Save";
const std::string INCREASE = "zantor.v1.inventory.InventorySvc/Increase";

struct Calls : Client {
    // Signing in first means the calls under test carry a valid token and add no sign-in of their
    // own.
    Calls() { SignIn(); }
    double Time(const std::function<void()>& work) {
        const double start = play.device.Seconds();
        work();
        return play.device.Seconds() - start;
    }
};

TEST_F(Calls, AreRetriedWithGrowingPauses) {
    // Four failures leave the fifth attempt to succeed. Each pause is 1.5 times the one before,
    // 8.125 seconds in all, which still fits the 10 second deadline.
    for (int i = 0; i < 4; ++i) server->QueueOutcome(SAVE, {.status = StatusCode::Unavailable});
    const double seconds = Time([&] { EXPECT_TRUE(Await(play, ZantorClient::SaveStorageAsync("x", "A"))); });
    EXPECT_NEAR(seconds, 1 + 1.5 + 2.25 + 3.375, 0.3);
    EXPECT_EQ(server->AttemptsOf(SAVE).size(), 5u);

    QueueForAllAttempts(SAVE, {.status = StatusCode::Unavailable});
    EXPECT_FALSE(Await(play, ZantorClient::SaveStorageAsync("x", "A")));
}

TEST_F(Calls, AreAppliedOnceIfReplyIsLost) {
    // The server has done the work but the client sees a failure, so it asks again. The total must
    // be 5, not 15 after three attempts.
    server->QueueOutcome(INCREASE, {.replyIsLost = true});
    server->QueueOutcome(INCREASE, {.replyIsLost = true});
    const auto reply = Await(play, ZantorClient::IncreaseItemAsync("1100", 5));
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->items(0).totalamount(), 5);
    std::set<std::string> ids;
    for (const auto& attempt : server->AttemptsOf(INCREASE))
        ids.insert(attempt.context.headers.at("request-id"));
    EXPECT_EQ(ids.size(), 1u);
    // An equal call made anew is a new request, so it does count: 5 + 5 = 10.
    EXPECT_EQ(Await(play, ZantorClient::IncreaseItemAsync("1100", 5))->items(0).totalamount(), 10);
}

TEST_F(Calls, FailAndReportOnceAtDeadline) {
    int timeouts = 0;
    ZantorClient::OnDeadline() = [&timeouts] { ++timeouts; };
    server->QueueOutcome(SAVE, {.delay = 60});
    EXPECT_NEAR(Time([&] { EXPECT_FALSE(Await(play, ZantorClient::SaveStorageAsync("x", "A"))); }), 10, 0.1);
    // The deadline spans all attempts and pauses. Five attempts of 1 second plus 8.125 seconds of
    // pauses would take 13.125 seconds, so the call is cut off at 10.
    QueueForAllAttempts(SAVE, {.delay = 1, .status = StatusCode::Unavailable});
    EXPECT_NEAR(Time([&] { EXPECT_FALSE(Await(play, ZantorClient::SaveStorageAsync("x", "A"))); }), 10, 0.1);
    EXPECT_EQ(timeouts, 2);

    Connect(0);  // no timeout
    server->QueueOutcome(SAVE, {.delay = 30});
    EXPECT_TRUE(Await(play, ZantorClient::SaveStorageAsync("x", "A")));
}

TEST_F(Calls, EndWhenCancelled) {
    Engine::CancellationSource source;
    server->QueueOutcome(SAVE, {.delay = 5});
    const auto save = ZantorClient::SaveStorageAsync("x", "A", source.Token());
    // Lets the call reach the server, so that Cancel meets one already waiting for its reply.
    play.Run(0.1);
    source.Cancel();
    EXPECT_FALSE(Await(play, save, 0.1));
}

TEST_F(Calls, ReportOnlyConflictAndUnsupportedVersion) {
    int conflicts = 0, versions = 0;
    ZantorClient::OnSessionConflict() = [&] { ++conflicts; };
    ZantorClient::OnVersionNotSupported() = [&] { ++versions; };
    Log::SetLevel(Log::LogLevel::Debug);
    const struct {
        StatusCode status;
        int warnings, conflicts, versions;
    } cases[] = {
        {StatusCodeExtension::SessionConflict, 1, 1, 0},
        {StatusCodeExtension::VersionNotSupported, 1, 0, 1},
        {StatusCodeExtension::NicknameDuplicate, 0, 0, 0},
        {StatusCodeExtension::SessionMissed, 0, 0, 0},
        {StatusCode::NotFound, 0, 0, 0},
    };
    for (const auto& expected : cases) {
        // Counters and recorded lines start afresh for each row, so a row is judged alone.
        conflicts = versions = 0;
        play.device.ClearRecordedCalls();
        const std::size_t before = server->Attempts().size();
        server->QueueOutcome(SAVE, {.status = expected.status});
        EXPECT_FALSE(Await(play, ZantorClient::SaveStorageAsync("x", "A")));
        const int code = static_cast<int>(expected.status);
        EXPECT_EQ(server->Attempts().size(), before + 1) << code;  // not retried
        EXPECT_EQ(Lines(RecordedCall::WARNING).size(), static_cast<std::size_t>(expected.warnings)) << code;
        EXPECT_EQ(conflicts, expected.conflicts) << code;
        EXPECT_EQ(versions, expected.versions) << code;
    }
}

TEST_F(Calls, LogOneLineAndSendVersionAndToken) {
    Log::SetLevel(Log::LogLevel::Debug);
    play.device.ClearRecordedCalls();
    // Asking for a number uses it up, so the call gets the following one.
    const int next = ZantorClient::GenerateNextRequestId() + 1;
    Await(play, ZantorClient::SaveStorageAsync("x", "A"));
    EXPECT_EQ(Lines(RecordedCall::LOG),
              (std::vector{fmt::format(
                  "[D] [LoggingFilter] [{}] Starting call zantor.v1.storage.StorageSvc.Save", next)}));
    auto headers = server->Attempts().back().context.headers;
    headers.erase("request-id");
    EXPECT_EQ(headers, (ZantorSDK::Metadata{{"app_version", play.device.appVersion},
                                            {"authorization", "Bearer " + session.AccessToken()}}));
}

}  // namespace
