/*
 * Takes both times from the session package's clock; GetServerTimeUtc additionally strips the kind
 * from its result.
 */
#include "game/services/TimeHelper.h"
#include "packages/zantor/session/TimeHelper.h"

namespace Brisel::Helper {
using ServerClock = ZantorSDK::Helper::TimeHelper;

Engine::DateTime TimeHelper::GetServerTimeUtc() {
    return ServerClock::UtcNow().WithKind(Engine::DateTimeKind::None);
}
Engine::DateTime TimeHelper::Now() { return ServerClock::Now(); }
}  // namespace Brisel::Helper
