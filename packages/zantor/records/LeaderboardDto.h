/*
 * Holds the leaderboard records, whose members are described so that generic code can go through
 * them by name.
 */
#pragma once
#include <cstdint>

#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// A leaderboard and its period, in the device's time zone.
struct LeaderboardDto {
    std::string Id;
    std::int32_t Round = 0;
    Engine::DateTime BeginTime;
    Engine::DateTime EndTime;
    std::string LocalizeTerm;
    std::uint64_t TotalPlayer = 0;
    bool IsAllTime = false;
    std::int32_t DisplayOrder = 0;
};
// A member missing from this list is invisible to such code, so extend both together.
BOOST_DESCRIBE_STRUCT(LeaderboardDto, (),
                      (Id, Round, BeginTime, EndTime, LocalizeTerm, TotalPlayer, IsAllTime, DisplayOrder))

struct GetLeaderboardResponse {
    // Stays false until a response is filled in.
    bool Result = false;
    List<LeaderboardDto> Leaderboards;
};
BOOST_DESCRIBE_STRUCT(GetLeaderboardResponse, (), (Result, Leaderboards))
}  // namespace ZantorSDK::DTOs
