#include <google/protobuf/empty.pb.h>

#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/leaderboard.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Leaderboard;
using google::protobuf::Empty;

namespace {
constexpr const char* SERVICE = "zantor.v1.leaderboard.LeaderboardSvc";

// The library would send a negative zero, which no other client of the backend does.
double OnWire(double score) { return score + 0.0; }

template <class SearchRequest>
auto ForPage(const std::string& leaderboardId, std::int32_t pageNumber, std::int32_t pageSize) {
    return [=] {
        auto request = ForPlayer<SearchRequest>();
        request.set_leaderboardid(leaderboardId);
        request.set_pagenumber(pageNumber);
        request.set_pagesize(pageSize);
        return request;
    };
}

// The lists are those of the game, whoever plays.
template <class ListRequest>
ListRequest ForGame() {
    ListRequest request;
    request.set_bundleid(Session().BundleId());
    return request;
}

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

DTOs::GetLeaderboardResponse ReadAll(const GetLeaderboardsReply& reply) {
    std::vector<DTOs::LeaderboardDto> leaderboards;
    for (const LeaderboardDto& leaderboard : reply.leaderboards()) leaderboards.push_back(Read(leaderboard));
    return {true, std::make_shared<const std::vector<DTOs::LeaderboardDto>>(std::move(leaderboards))};
}
}  // namespace

Task<bool> ZantorClient::ReportScoreAsync(std::vector<std::string> leaderboardIds, double score,
                                          CancellationToken token) {
    return Tell<Empty>({SERVICE, "ReportScore"}, token, [=] {
        auto request = ForPlayer<ReportScoreRequest>();
        for (const std::string& id : leaderboardIds) request.add_leaderboardids(id);
        request.set_score(OnWire(score));
        return request;
    });
}

Answer<GetScoreReply> ZantorClient::GetScoreAsync(std::string leaderboardId, CancellationToken token) {
    return Ask<GetScoreReply>({SERVICE, "GetScore"}, token, [=] {
        auto request = ForPlayer<GetScoreRequest>();
        request.set_leaderboardid(leaderboardId);
        return request;
    });
}

Answer<SearchScoresReply> ZantorClient::SearchScoresAsync(std::string leaderboardId, std::int32_t pageNumber,
                                                          std::int32_t pageSize, CancellationToken token) {
    return Ask<SearchScoresReply>({SERVICE, "SearchScores"}, token,
                                  ForPage<SearchScoresRequest>(leaderboardId, pageNumber, pageSize));
}

Answer<SearchClosedScoresReply> ZantorClient::SearchClosedScoresAsync(std::string leaderboardId,
                                                                      std::int32_t pageNumber,
                                                                      std::int32_t pageSize,
                                                                      CancellationToken token) {
    return Ask<SearchClosedScoresReply>(
        {SERVICE, "SearchClosedScores"}, token,
        ForPage<SearchClosedScoresRequest>(leaderboardId, pageNumber, pageSize));
}

Task<DTOs::GetLeaderboardResponse> ZantorClient::GetLeaderboardsAsync(CancellationToken token) {
    return Request<DTOs::GetLeaderboardResponse, GetLeaderboardsReply>(
        {SERVICE, "GetLeaderboards"}, token, ForGame<GetLeaderboardsRequest>, ReadAll);
}

Answer<GetClosedLeaderboardsReply> ZantorClient::GetClosedLeaderboardsAsync(CancellationToken token) {
    return Ask<GetClosedLeaderboardsReply>({SERVICE, "GetClosedLeaderboards"}, token,
                                           ForGame<GetClosedLeaderboardsRequest>);
}

Task<bool> ZantorClient::LogGameEventAsync(std::string leaderboardName, double score, std::int32_t playTime,
                                           Engine::DateTime startTime, Engine::DateTime endTime,
                                           std::string version, CancellationToken token) {
    return Tell<Empty>({"zantor.v1.leaderboard.GameLogSvc", "LogEvent"}, token, [=] {
        LogEventRequest request;
        request.set_leaderboardname(leaderboardName);
        request.set_score(OnWire(score));
        request.set_playtime(playTime);
        *request.mutable_starttime() = ToTimestamp(startTime);
        *request.mutable_endtime() = ToTimestamp(endTime);
        request.set_version(version);
        return request;
    });
}
}  // namespace ZantorSDK
