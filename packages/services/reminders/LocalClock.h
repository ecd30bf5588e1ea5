// The device's own clock, by which it shows reminders.
#pragma once
#include "engine/base/DateTime.h"
#include "engine/core/Application.h"

namespace VelmorGames {
inline Engine::DateTime LocalNow() {
    const Engine::Device& device = Engine::App().device;
    const std::int64_t utc = device.UtcTicks();
    return Engine::DateTime(utc + device.LocalOffsetTicks(utc), Engine::DateTimeKind::Local);
}
}  // namespace VelmorGames
