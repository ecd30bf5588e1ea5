// The time that counts in the game: the backend's, not the device's. Until a
// sign-in tells it, it runs from the device's clock at first use; from then
// on only real time moves it, so turning the device's clock gains nothing.
#pragma once
#include "engine/base/DateTime.h"

namespace Brisel::Helper {
class TimeHelper {
public:
    static Engine::DateTime GetServerTimeUtc();  // for everything compared or stored; has no kind
    static Engine::DateTime Now();               // the same moment on the clock of the device's time zone
};
}  // namespace Brisel::Helper
