/*
 * Derives the current time from a stored UTC start plus the real time elapsed since then.
 */
#include "game/helpers/TimeHelper.h"
#include "engine/core/Application.h"

namespace Brisel::Helper {
namespace {
struct ServerClock {
    Engine::DateTime start{Engine::App().device.UtcTicks(), Engine::DateTimeKind::Utc};
    double startedAt = Engine::App().time.real;
    // With a start of 12:00:00 taken at real time 50, a real time of 80 gives 12:00:30.
    Engine::DateTime Now() const { return start.AddSeconds(Engine::App().time.real - startedAt); }
};
}  // namespace

Engine::DateTime TimeHelper::GetServerTimeUtc() {
    return Engine::App().Get<ServerClock>().Now().WithKind(Engine::DateTimeKind::None);
}

Engine::DateTime TimeHelper::Now() {
    const Engine::DateTime utc = Engine::App().Get<ServerClock>().Now();
    // The offset is asked for this very moment, since summer time can change it.
    return utc.ToLocal({Engine::App().device.LocalOffsetTicks(utc.Ticks())});
}
}  // namespace Brisel::Helper
