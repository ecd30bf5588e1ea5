// The clock by which something was paid or refilled last may have been set since. A time that lies more than an hour ahead
// is set aside until the clock gets there: so one that was ahead once locks nothing, and one that was behind for a while
// brings nothing twice.
#pragma once
#include <string>
#include "engine/base/DateTime.h"

namespace Brisel {
struct TurnedClock {
    // The time that counts as the last one now. The name tells what happened then.
    static Engine::DateTime Last(const std::string& name, Engine::DateTime kept);
};
}  // namespace Brisel
