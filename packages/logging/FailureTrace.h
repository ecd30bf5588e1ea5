// Stack traces of exceptions, for developers.
#pragma once
#include <string>

namespace VelmorGames::Logging {
struct FailureTrace {
    static void Enable();  // starts recording where exceptions are thrown
    // While an exception is handled: its stack trace. Otherwise that of the caller.
    static std::string Text();
};
}  // namespace VelmorGames::Logging
