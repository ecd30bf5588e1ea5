/*
 * Runs named timers on the test's clock and collects their callbacks in one string, so that order,
 * count and silence after removal show in a single comparison.
 */
#include <gtest/gtest.h>
#include "extras/game/NamedTimers.h"
#include "tests/Play.h"

using Brisel::Helper::NamedTimers;

TEST(NamedTimers, ReportSecondsUntilTheyEndOrAreStopped) {
    Play play;
    std::string results;
    const auto report = [&](double seconds) { results += std::to_string(std::lround(seconds)) + " "; };
    const auto end = [&] { results += "end "; };
    NamedTimers::RegisterRemainingTimeEvent("box", 3, report, end, 1);
    EXPECT_EQ(results, "3 ");
    play.Run(5);
    EXPECT_EQ(std::exchange(results, ""), "3 2 1 end ");
    EXPECT_FALSE(NamedTimers::HasTimeCheckEvent("box"));

    const auto first = NamedTimers::RegisterElapsedTimeEvent("ride", 3, report, end, 1);
    // This check shares the name "ride" but lives on its own: removing the first by its handle
    // stops that one's reports and end, yet "too" still arrives.
    NamedTimers::AddTimeCheckEvent("ride", nullptr, [&] { results += "too "; });
    play.Run(1.5);
    NamedTimers::RemoveTimeCheckEvent(first);
    play.Run(5);
    EXPECT_EQ(std::exchange(results, ""), "0 1 too ");

    NamedTimers::RegisterElapsedTimeEvent("", 3, report, end, 1);
    NamedTimers::RegisterElapsedTimeEvent("gone", 3, {}, end, 1);
    NamedTimers::Unregister("gone");
    play.Run(5);
    EXPECT_EQ(results, "");
}
