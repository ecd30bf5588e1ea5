// The device's wall clock as dates.
#pragma once
#include "engine/base/DateTime.h"
#include "engine/device/Device.h"

namespace Engine {
inline DateTime UtcNow(const Device& device) { return DateTime(device.UtcTicks(), DateTimeKind::Utc); }
inline std::int64_t MillisecondsSince1970(const Device& device) {
    return (device.UtcTicks() - UNIX_EPOCH_TICKS) / TimeSpan::MILLISECOND;
}

// The same moment in the player's time zone; a time without kind counts as UTC.
inline DateTime ToLocal(const Device& device, DateTime time) {
    return time.ToLocal({device.LocalOffsetTicks(time.ToUtc().Ticks())});
}
inline DateTime LocalNow(const Device& device) { return ToLocal(device, UtcNow(device)); }

// ---- unused in Brisel
// Turns a date and time in the player's time zone, such as "today at 12:00", into a local time with its UTC
// offset. In the hour that daylight saving skips or repeats, either offset may result.
inline DateTime AsLocal(const Device& device, DateTime wallTime) {
    const TimeSpan guess{device.LocalOffsetTicks(wallTime.Ticks())};
    return DateTime(wallTime.Ticks(), DateTimeKind::Local,
                    {device.LocalOffsetTicks(wallTime.Ticks() - guess.ticks)});
}
}  // namespace Engine
