/*
 * Feeds canned web replies through the test device into the server time routine, and checks that a
 * good timestamp sets the clock while an unusable reply leaves the earlier time in place.
 */
#include <gtest/gtest.h>
#include "extras/services/ServerTime.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/Await.h"

using namespace Engine;

TEST(ServerTime, SetsClockUnlessReplyIsInvalid) {
    Play play;
    VelmorGames::ServerHelper::SetUrl(VelmorGames::InsideAppServer::ADDRESS);
    const auto setReply = [&](int status, const std::string& body) {
        play.device.web = [=](const WebRequest&) { return WebReply{status, body, "broken"}; };
    };
    const auto read = [&] {
        Await(play, VelmorGames::Server::ServerTime::UpdateFromServerTimeRoutine());
        return VelmorGames::Server::ServerTime::Now().ToString();
    };
    // The timestamp is in milliseconds and means 09:05:01 UTC. Now() is in the zone of the device,
    // so nine hours are added and 18:05:01 is expected.
    play.device.zoneOffsetTicks = TimeSpan::FromHours(9).ticks;
    setReply(200, R"({"data":{"ts":"1741338301000"}})");
    const std::string time = read();
    EXPECT_EQ(time, "2025-03-07 18:05:01");
    // In order: text instead of a number, a number beyond the range of dates, no data, no JSON,
    // and a timestamp accompanied by an error.
    for (const char* invalid : {R"({"data":{"ts":"soon"}})", R"({"data":{"ts":"99999999999999999"}})", "{}",
                                "x", R"({"data":{"ts":"0"},"error":"no"})"}) {
        setReply(200, invalid);
        EXPECT_EQ(read(), time) << invalid;
    }
}
