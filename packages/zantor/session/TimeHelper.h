#pragma once
#include "engine/base/DateTime.h"

namespace ZantorSDK::Helper {
// A clock that each sign-in synchronises with the backend. In between it runs on the application's real time,
// so that a changed system clock has no effect.
class TimeHelper {
public:
    static Engine::DateTime UtcNow();
    static Engine::DateTime Now();  // the same moment in the device's time zone

    // Uses the device's time if the difference is at most 5 s.
    static void SetServerTime(Engine::DateTime serverTime);

    static bool Expired(Engine::DateTime time);
};

// Converts UTC to the device's time zone.
Engine::DateTime ToDeviceZone(Engine::DateTime utc);
}  // namespace ZantorSDK::Helper
