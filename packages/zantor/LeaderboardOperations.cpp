/*
 * Sends scores and game events to the backend and reads leaderboards and their scores from it. The
 * calls go through Request, RequestReply or Send, which create the message after the sign-in and
 * run the fill function on it. Replies are passed on unchanged except in GetLeaderboardsAsync,
 * where ReadAll and Read convert them into the client's own types with times in the device's zone.
 * An exception in this conversion fails the call instead of returning a partly read list.
 */
#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/leaderboard.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Leaderboard;

namespace {
constexpr const char* SERVICE = "zantor.v1.leaderboard.LeaderboardSvc";

// Protobuf would send a negative zero, unlike all other clients of the backend.
double ToProto(double score) { return score + 0.0; }

// The two search requests are different message types with the same three setters, hence the
// generic parameter. The capture copies the string behind the reference, because the function runs
// when the caller's string may be gone.
auto ForPage(const std::string& leaderboardId, std::int32_t pageNumber, std::int32_t pageSize) {
    return [=](auto& request) {
        request.set_leaderboardid(leaderboardId);
        request.set_pagenumber(pageNumber);
        request.set_pagesize(pageSize);
    };
}

// The unqualified LeaderboardDto is the protobuf message, DTOs::LeaderboardDto the client's type.
// An unset Timestamp reads as zero, so without the check a missing period would pass for one in
// 1970. The result is filled by position: the order of the values must follow the fields of the
// struct.
DTOs::LeaderboardDto Read(const LeaderboardDto& leaderboard) {
    if (!leaderboard.has_begintime() || !leaderboard.has_endtime()) {
        throw Engine::FormatError("a leaderboard has no period");
    }
    return {leaderboard.publicid(),
            leaderboard.round(),
            ToLocal(leaderboard.begintime()),
            ToLocal(leaderboard.endtime()),
            leaderboard.localizeterm(),
            leaderboard.totalplayer(),
            leaderboard.timespan() == Zantor::Protos::Common::AllTime,
            leaderboard.displayorder()};
}

// One leaderboard without a period fails the whole call. A reply without leaderboards gives an
// empty list, not a null pointer.
DTOs::GetLeaderboardResponse ReadAll(const GetLeaderboardsReply& reply) {
    std::vector<DTOs::LeaderboardDto> leaderboards;
    for (const LeaderboardDto& leaderboard : reply.leaderboards()) leaderboards.push_back(Read(leaderboard));
    return {true, std::make_shared<const std::vector<DTOs::LeaderboardDto>>(std::move(leaderboards))};
}
}  // namespace

Task<bool> ZantorClient::ReportScoreAsync(std::vector<std::string> leaderboardIds, double score,
                                          CancellationToken token) {
    return Send<ReportScoreRequest>({SERVICE, "ReportScore"}, token, [=](ReportScoreRequest& request) {
        for (const std::string& id : leaderboardIds) request.add_leaderboardids(id);
        // The same score counts for all ids of the request. Adding 0.0 turns -0.0 into 0.0 and
        // leaves a value such as 12.5 as it is.
        request.set_score(ToProto(score));
    });
}

ReplyTask<GetScoreReply> ZantorClient::GetScoreAsync(std::string leaderboardId, CancellationToken token) {
    return RequestReply<GetScoreRequest, GetScoreReply>(
        {SERVICE, "GetScore"}, token,
        [=](GetScoreRequest& request) { request.set_leaderboardid(leaderboardId); });
}

ReplyTask<SearchScoresReply> ZantorClient::SearchScoresAsync(std::string leaderboardId,
                                                             std::int32_t pageNumber, std::int32_t pageSize,
                                                             CancellationToken token) {
    return RequestReply<SearchScoresRequest, SearchScoresReply>({SERVICE, "SearchScores"}, token,
                                                                ForPage(leaderboardId, pageNumber, pageSize));
}

ReplyTask<SearchClosedScoresReply> ZantorClient::SearchClosedScoresAsync(std::string leaderboardId,
                                                                         std::int32_t pageNumber,
                                                                         std::int32_t pageSize,
                                                                         CancellationToken token) {
    return RequestReply<SearchClosedScoresRequest, SearchClosedScoresReply>(
        {SERVICE, "SearchClosedScores"}, token, ForPage(leaderboardId, pageNumber, pageSize));
}

Task<DTOs::GetLeaderboardResponse> ZantorClient::GetLeaderboardsAsync(CancellationToken token) {
    return Request<DTOs::GetLeaderboardResponse, GetLeaderboardsRequest, GetLeaderboardsReply>(
        {SERVICE, "GetLeaderboards"}, token, NoFields(), ReadAll);
}

ReplyTask<GetClosedLeaderboardsReply> ZantorClient::GetClosedLeaderboardsAsync(CancellationToken token) {
    return RequestReply<GetClosedLeaderboardsRequest, GetClosedLeaderboardsReply>(
        {SERVICE, "GetClosedLeaderboards"}, token);
}

Task<bool> ZantorClient::LogGameEventAsync(std::string leaderboardName, double score, std::int32_t playTime,
                                           Engine::DateTime startTime, Engine::DateTime endTime,
                                           std::string version, CancellationToken token) {
    // The play time is sent as given, not derived from the two times. ToTimestamp converts these
    // to UTC.
    const auto fill = [=](LogEventRequest& request) {
        request.set_leaderboardname(leaderboardName);
        request.set_score(ToProto(score));
        request.set_playtime(playTime);
        *request.mutable_starttime() = ToTimestamp(startTime);
        *request.mutable_endtime() = ToTimestamp(endTime);
        request.set_version(version);
    };
    // Game events go to a service of their own, so SERVICE must not be used here.
    return Send<LogEventRequest>({"zantor.v1.leaderboard.GameLogSvc", "LogEvent"}, token, fill);
}
}  // namespace ZantorSDK
