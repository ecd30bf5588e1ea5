/*
 * Keeps the log level in the state of the application and hands over finished lines, which Write
 * in the header has already filtered.
 */
#include "packages/logging/Log.h"

namespace VelmorGames::Logging {
namespace {
// Starting at Debug drops Verbose lines until SetLevel lowers the level.
struct LogState {
    Log::LogLevel level = Log::LogLevel::Debug;
};
}  // namespace

Log::LogLevel Log::Level() { return Engine::App().Get<LogState>().level; }
void Log::SetLevel(LogLevel level) { Engine::App().Get<LogState>().level = level; }

void Log::WriteLine(LogLevel level, std::string_view line) {
    const auto channel = level == LogLevel::Error     ? Engine::LogChannel::Error
                         : level == LogLevel::Warning ? Engine::LogChannel::Warning
                                                      : Engine::LogChannel::Plain;
    Engine::App().WriteLog(channel, line);
}
}  // namespace VelmorGames::Logging
