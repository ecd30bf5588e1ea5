/*
 * Sends match reports through a fake web connection that keeps the last request and answers with a
 * prepared reply. One test checks the method, address, body and header of the reports for the
 * start and the end of a match; the other checks how refusals, lost connections and unreadable
 * replies surface. A test must call SetReply before it awaits a report, since the reply is fixed
 * at that moment.
 */
#include <gmock/gmock.h>
#include "extras/services/tournaments/Analytics.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/Await.h"

using namespace Engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using VelmorGames::ServerHelper;
using VelmorGames::Server::Skillz::Analytics::Analytics;
using VelmorGames::Server::Skillz::Analytics::SkillzMatchDesc;

namespace {
// The match ID is greater than INT64_MAX (about 9.2e18), so the test fails if the ID passes
// through a signed 64-bit number or a double printed with an exponent.
const SkillzMatchDesc MATCH{.matchId = 18'000'000'000'000'000'000u,
                            .playerId = 5,
                            .playerCountry = "KR",
                            .playerDisplayName = "Tin",
                            .matchType = "cash",
                            .matchIsCash = true,
                            .matchEntryPoint = 3,
                            .matchEntryCash = 0.5f,
                            .isSandbox = true};

struct Tournament : testing::Test {
    Play play;
    WebRequest last;
    Tournament() { ServerHelper::SetUrl("http://127.0.0.1:1"); }
    // The handler keeps its own copy of the reply, so a temporary may be passed. It writes to the
    // fixture through this, so it must not be called after the fixture is gone.
    void SetReply(const WebReply& reply) {
        play.device.web = [=, this](const WebRequest& request) {
            last = request;
            return reply;
        };
    }
};
}  // namespace

TEST_F(Tournament, ReportsStartAndEndOfMatch) {
    SetReply({200, R"({"data":"","error":""})", ""});
    Await(play, Analytics::BeginMatchAsync(MATCH));
    // The closing brace is left out because the report of the end has the same beginning and
    // appends score and play time before it closes.
    const std::string match =
        R"({"matchID":18000000000000000000,"player":{"skillzID":5,"country":"KR",)"
        R"("displayName":"Tin"},"tournament":{"type":"cash","isCash":true,"entryPoint":3,)"
        R"("entryCash":0.5})";
    EXPECT_EQ(last.method, WebRequest::PUT);
    EXPECT_EQ(last.address, "http://127.0.0.1:1/api/skillz/match/begin");
    EXPECT_EQ(last.body, match + "}");
    EXPECT_THAT(last.headers, Contains(Pair("cp-env", "s")));

    SkillzMatchDesc real = MATCH;
    real.isSandbox = false;
    Await(play, Analytics::EndMatchRoutine(real, 70, 90));
    EXPECT_EQ(last.address, "http://127.0.0.1:1/api/skillz/match/end");
    EXPECT_EQ(last.body, match + R"(,"score":70,"playTime":90})");
    EXPECT_THAT(last.headers, Contains(Pair("cp-env", "p")));
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::WARNING), IsEmpty());
}

// A reply with an error status is logged as a warning with the server's own text, and a missing
// connection (status 0) as a plain log line. Neither throws; only a successful status with a body
// that is not JSON does.
TEST_F(Tournament, LogsRefusalAndThrowsForInvalidReply) {
    SetReply({500, R"({"error":"closed"})", ""});
    Await(play, Analytics::BeginMatchAsync(MATCH));
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::WARNING), ElementsAre("closed"));
    SetReply({0, "", "no connection"});
    Await(play, Analytics::BeginMatchAsync(MATCH));
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::LOG), Contains("no connection"));
    SetReply({200, "<html>", ""});
    EXPECT_THROW(Await(play, Analytics::BeginMatchAsync(MATCH)), std::runtime_error);
}
