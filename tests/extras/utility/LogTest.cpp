/*
 * Captures the log lines of the application to check the format of the older logger and that the
 * level set on the newer one does not silence it.
 */
#include <gtest/gtest.h>
#include "extras/utility/Log.h"
#include "tests/Play.h"

TEST(LegacyLog, IgnoresLevel) {
    Play play;
    std::vector<std::pair<Engine::LogChannel, std::string>> lines;
    play.app.onLog.SubscribeForever(
        [&lines](Engine::LogChannel channel, std::string_view line) { lines.emplace_back(channel, line); });
    VelmorGames::Logging::Log::SetLevel(VelmorGames::Logging::Log::LogLevel::None);
    using VelmorGames::Utility::Logging::Log;
    Log::Verbose("Util", "a");
    Log::Warning("Util", true);
    Log::ErrorException("Util", "failed", std::make_exception_ptr(std::runtime_error("why")));
    using enum Engine::LogChannel;
    // A bool is written as "True", and an exception adds a second error line with its own message.
    EXPECT_EQ(lines,
              (decltype(lines){
                  {Plain, "[Util] a"}, {Warning, "[Util] True"}, {Error, "[Util] failed"}, {Error, "why"}}));
}
