/*
 * Gives the client's operations access to the signed-in player's session, finds the status behind
 * a wrapped error and converts times between protobuf and the engine. The checks read the current
 * repository each time, so they notice a change of player during a call.
 */
#include "packages/zantor/Operation.h"

#include "engine/base/Errors.h"
#include "packages/zantor/session/TimeHelper.h"

namespace ZantorSDK {
using Engine::DateTime;
using Engine::TimeSpan;

namespace {
const DateTime EPOCH(Engine::UNIX_EPOCH_TICKS, Engine::DateTimeKind::Utc);
constexpr int NANOS_PER_TICK = 100;
}  // namespace

IAuthenticationRepository& Repository() {
    if (IAuthenticationRepository* session = ZantorClient::AuthenticationRepository()) return *session;
    throw Engine::InvalidOperationError("ZantorClient is not initialized");
}

std::string CurrentPlayerId() {
    const IAuthenticationRepository* session = ZantorClient::AuthenticationRepository();
    return session ? session->PlayerId() : std::string();
}

void RequireSamePlayer(const std::string& playerId) {
    if (!playerId.empty() && playerId != CurrentPlayerId())
        throw Engine::InvalidOperationError("the player has signed out");
}

// Follows the chain of nested exceptions inwards and stops at the first RpcError. A chain that
// ends without one, or in something other than a std::exception, gives Unknown.
StatusCode CauseOf(const std::exception& error) {
    if (const auto* call = dynamic_cast<const RpcError*>(&error)) return call->status;
    try {
        std::rethrow_if_nested(error);
    } catch (const std::exception& nested) {
        return CauseOf(nested);
    } catch (...) {
    }
    return StatusCode::Unknown;
}

DateTime ToUtc(const google::protobuf::Timestamp& timestamp) {
    // The division drops what is finer than a tick: 250 ns become 2 ticks.
    return EPOCH + TimeSpan{timestamp.seconds() * TimeSpan::SECOND + timestamp.nanos() / NANOS_PER_TICK};
}

DateTime ToLocal(const google::protobuf::Timestamp& timestamp) {
    return Helper::ToDeviceZone(ToUtc(timestamp));
}

google::protobuf::Timestamp ToTimestamp(DateTime time) {
    std::int64_t ticks = (time.ToUtc() - EPOCH).ticks;
    // The fraction of a second is never negative, even before 1970.
    const std::int64_t part = (ticks % TimeSpan::SECOND + TimeSpan::SECOND) % TimeSpan::SECOND;
    google::protobuf::Timestamp timestamp;
    // One tick before 1970, ticks is -1 and part 9,999,999, which gives -1 seconds and 999,999,900
    // nanoseconds.
    timestamp.set_seconds((ticks - part) / TimeSpan::SECOND);
    timestamp.set_nanos(static_cast<std::int32_t>(part * NANOS_PER_TICK));
    return timestamp;
}
}  // namespace ZantorSDK
