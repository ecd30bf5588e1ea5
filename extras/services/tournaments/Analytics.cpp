/*
 * Reports matches to the app server as JSON in PUT requests. Both public methods build a body with
 * Describe and pass it to Report, which sends it and logs an error named in the reply.
 */
#include "extras/services/tournaments/Analytics.h"
#include "engine/base/Json.h"
#include "engine/core/Application.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames::Server::Skillz::Analytics {
using namespace Engine;

namespace {
MatchBeginRequestBody Describe(const SkillzMatchDesc& match) {
    // The values are assigned by position, so they must follow the order of the fields in the
    // header's structs.
    return {match.matchId,
            {match.playerId, match.playerCountry, match.playerDisplayName},
            {match.matchType, match.matchIsCash, match.matchEntryPoint, match.matchEntryCash}};
}

Task<> Report(std::string path, std::string body, bool isSandbox) {
    WebRequest request{
        .method = WebRequest::PUT, .address = ServerHelper::GetUrl(path), .body = std::move(body)};
    ServerHelper::FillHeaderWithEnv(request, isSandbox);
    const WebReply reply = co_await ServerHelper::SendAsync(std::move(request));
    if (!reply.Arrived()) {
        App().WriteLog(LogChannel::Plain, reply.error);
        co_return;
    }
    ServerReply<std::string> response;
    if (const Result<> read = FromJson(reply.body, response); !read) throw std::runtime_error(read.Why());
    if (!response.error.empty()) App().WriteLog(LogChannel::Warning, response.error);
}
}  // namespace

Task<> Analytics::BeginMatchAsync(SkillzMatchDesc matchDesc) {
    // The JSON text is complete before the task is returned, so the task does not refer to
    // matchDesc.
    return Report("api/skillz/match/begin", ToJson(Describe(matchDesc)), matchDesc.isSandbox);
}

Task<> Analytics::EndMatchAsync(SkillzMatchDesc match, int score, int playTime) {
    return Report("api/skillz/match/end", ToJson(MatchEndRequestBody{Describe(match), score, playTime}),
                  match.isSandbox);
}
}  // namespace VelmorGames::Server::Skillz::Analytics
