/*
 * Computes the current time from a base moment and the real seconds passed since then.
 * SetServerTime sets both; UtcNow, Now and Expired build on them, and the pair is shared through
 * the application.
 */
#include "packages/zantor/session/TimeHelper.h"

#include <cmath>

#include "engine/device/WallClock.h"
#include "packages/logging/Log.h"

namespace ZantorSDK::Helper {
using Engine::DateTime;

namespace {
constexpr float TOLERANCE = 5;  // seconds

DateTime DeviceUtcNow() { return Engine::UtcNow(Engine::App().device); }
float RealSeconds() { return static_cast<float>(Engine::RealSeconds()); }

struct ServerClock {
    DateTime baseTime = DeviceUtcNow();
    float baseOffsetTime = 0;  // the application's real time at baseTime, in seconds
};
ServerClock& Clock() { return Engine::App().Get<ServerClock>(); }
}  // namespace

DateTime TimeHelper::UtcNow() {
    const ServerClock& clock = Clock();
    // With a base of 12:00:00 taken at 100 s, a real time of 160 s gives 12:01:00.
    return clock.baseTime.AddSeconds(RealSeconds() - clock.baseOffsetTime);
}

DateTime TimeHelper::Now() { return ToDeviceZone(UtcNow()); }

void TimeHelper::SetServerTime(DateTime serverTime) {
    const DateTime utc = serverTime.ToUtc();
    const float difference = std::abs(static_cast<float>((utc - DeviceUtcNow()).TotalSeconds()));
    // Both values are replaced together, since the base only holds for the real time at which it
    // was taken. A server time 10 s off is adopted; one 4 s off is not.
    Clock() = {difference > TOLERANCE ? utc : DeviceUtcNow(), RealSeconds()};
    Log::Debug("TimeHelper", "{0} - {1}", Clock().baseTime.ToString(), Clock().baseOffsetTime);
}

bool TimeHelper::Expired(DateTime time) { return UtcNow() >= time.ToUtc(); }

DateTime ToDeviceZone(DateTime utc) { return Engine::ToLocal(Engine::App().device, utc); }
}  // namespace ZantorSDK::Helper
