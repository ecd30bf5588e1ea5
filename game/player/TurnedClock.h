// The clock by which something was paid or refilled last may have been set since. What lies up to a day ahead counts as it
// is. What lies further ahead is set aside until the clock gets there: so one that was ahead once locks nothing for good,
// and one that was behind for a while brings nothing twice.
#pragma once
#include <string>
#include "engine/base/DateTime.h"

namespace Brisel {
struct TurnedClock {
    // The time that counts as the last one now. The name tells what happened then.
    static Engine::DateTime Last(const std::string& name, Engine::DateTime kept);
};
}  // namespace Brisel
