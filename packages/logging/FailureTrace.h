// The way that led to a failure, for developers.
#pragma once
#include <string>

namespace VelmorGames::Logging {
struct FailureTrace {
    static void Watch();  // from here on each exception remembers where it was thrown
    // While an exception is being handled: the calls that threw it. Otherwise those that lead here.
    static std::string Text();
};
}  // namespace VelmorGames::Logging
