/*
 * Checks which lines reach the app's log event at a given level, and that arguments are turned
 * into text only when the line is written. Both tests read what a Logging collects: it owns a Play
 * and subscribes to that app's onLog before anything is logged.
 */
#include <gmock/gmock.h>
#include "packages/logging/Log.h"
#include "tests/Play.h"
using Engine::LogChannel;
using Lines = std::vector<std::pair<LogChannel, std::string>>;

namespace {
struct Logging : Play {
    Logging() {
        app.onLog.SubscribeForever(
            [this](LogChannel channel, std::string_view line) { lines.emplace_back(channel, line); });
    }
    Lines lines;
};
}  // namespace

TEST(Log, WritesLinesOfItsLevelAndAbove) {
    // Sorted by level, so the lines expected at a level are the tail from that index: level 3
    // leaves just the warning and the error.
    const Lines ALL = {{LogChannel::Plain, "[V] [Util] {0}"},
                       {LogChannel::Plain, "[D] [Util] "},
                       {LogChannel::Plain, "[I] [] rtnVal: "},
                       {LogChannel::Warning, "[W] [Util] 1.5"},
                       {LogChannel::Error, "[E] [Util] None"}};
    for (int level = 0; level <= static_cast<int>(Log::LogLevel::None); ++level) {
        Logging play;
        // The previous round changed the level, so this also shows that a new Play starts at Debug
        // again.
        EXPECT_EQ(Log::Level(), Log::LogLevel::Debug);
        Log::SetLevel(static_cast<Log::LogLevel>(level));
        Log::Verbose("Util", "{0}");
        Log::Debug("Util");
        Log::Info("", "rtnVal: ");
        Log::Warning("Util", 1.5f);
        Log::Error("Util", Log::LogLevel::None);
        // Has no entry in ALL, so it must add no line at any level.
        Log::LogWatch("Util", 1);
        EXPECT_EQ(play.lines, Lines(ALL.begin() + level, ALL.end())) << level;
    }
}

TEST(Log, FormatsMessageOnlyIfItIsWritten) {
    struct Slow {
        // A reference, so that the count reaches the test even if the argument is copied.
        int& asked;
        std::string ToString() const { return std::to_string(++asked); }
    };
    Logging play;
    int asked = 0;
    Log::Verbose("Util", "{0} of {1}", Slow{asked}, 3);
    EXPECT_EQ(asked, 0);
    Log::Debug("Util", "{0} of {1}", Slow{asked}, 3);
    EXPECT_EQ(play.lines, (Lines{{LogChannel::Plain, "[D] [Util] 1 of 3"}}));
}
