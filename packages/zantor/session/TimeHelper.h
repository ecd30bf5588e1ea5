#pragma once
#include "engine/base/DateTime.h"

namespace ZantorSDK::Helper {
// A clock that follows the backend's. Each sign-in sets it; in between it runs on the real time of the
// application, so that nobody gains anything by setting the device's clock forward.
class TimeHelper {
public:
    static Engine::DateTime UtcNow();
    static Engine::DateTime Now();  // the same moment in the device's time zone

    // A device that is less than 5 s off keeps its own time.
    static void SetServerTime(Engine::DateTime serverTime);

    static bool Expired(Engine::DateTime time);
};

// A moment of UTC in the device's time zone.
Engine::DateTime ToDeviceZone(Engine::DateTime utc);
}  // namespace ZantorSDK::Helper
