// The server time, for everything that the game compares or stores. Until the first sign-in it is based on
// the device's clock. After that it advances with real time, so changing the device's clock has no effect.
#pragma once
#include "engine/base/DateTime.h"

namespace Brisel::Helper {
class TimeHelper {
public:
    static Engine::DateTime GetServerTimeUtc();  // has no DateTimeKind
    static Engine::DateTime Now();               // the same moment in the device's time zone
};
}  // namespace Brisel::Helper
