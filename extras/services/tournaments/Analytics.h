// Reports the start and the end of a tournament match to the app server. If there is no network or the server
// refuses, that is only logged. Throws if the reply cannot be parsed.
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames::Server::Skillz::Analytics {
struct SkillzMatchDesc {
    std::uint64_t matchId = 0, playerId = 0;
    std::string playerCountry, playerDisplayName;
    std::string matchType;
    bool matchIsCash = false;
    int matchEntryPoint = 0;
    float matchEntryCash = 0;
    bool isSandbox = false;
};

struct Player {
    std::uint64_t skillzID = 0;
    std::string country, displayName;
};
BOOST_DESCRIBE_STRUCT(Player, (), (skillzID, country, displayName))

struct Tournament {
    std::string type;
    bool isCash = false;
    int entryPoint = 0;
    float entryCash = 0;
};
BOOST_DESCRIBE_STRUCT(Tournament, (), (type, isCash, entryPoint, entryCash))

struct MatchBeginRequestBody {
    std::uint64_t matchID = 0;
    Player player;
    Tournament tournament;
};
BOOST_DESCRIBE_STRUCT(MatchBeginRequestBody, (), (matchID, player, tournament))

struct MatchEndRequestBody : MatchBeginRequestBody {
    int score = 0, playTime = 0;
};
BOOST_DESCRIBE_STRUCT(MatchEndRequestBody, (MatchBeginRequestBody), (score, playTime))

class Analytics {
public:
    static Engine::Task<> BeginMatchAsync(SkillzMatchDesc matchDesc);
    static Engine::Task<> EndMatchAsync(SkillzMatchDesc match, int score, int playTime);  // seconds

    // The same, for callers that wait frame by frame.
    static Engine::Task<> BeginMatchRoutine(SkillzMatchDesc matchDesc) {
        return BeginMatchAsync(std::move(matchDesc));
    }
    static Engine::Task<> EndMatchRoutine(SkillzMatchDesc match, int score, int playTime) {
        return EndMatchAsync(std::move(match), score, playTime);
    }
};
}  // namespace VelmorGames::Server::Skillz::Analytics
