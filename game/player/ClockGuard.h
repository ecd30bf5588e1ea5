// Protects daily refills and offline rewards against a changed system clock. A time stamp more than an hour
// ahead is ignored until the clock reaches it. So a clock that was once set forward blocks nothing, and one
// that was set back for a while grants nothing twice.
#pragma once
#include <string>
#include "engine/base/DateTime.h"

namespace Brisel {
struct ClockGuard {
    // Returns when the event last happened, ignoring times that are ahead. `saved` is the newest saved time;
    // `name` identifies the event in the preferences.
    static Engine::DateTime Last(const std::string& name, Engine::DateTime saved);
};
}  // namespace Brisel
