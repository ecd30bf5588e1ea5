/*
 * Estimates the server's time from the device clock plus a stored difference. An update asks the
 * server once and stores the difference; Now then works without a request. A failed update logs a
 * warning and keeps the previous difference.
 */
#include "extras/services/ServerTime.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/device/WallClock.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames::Server {
using namespace Engine;

namespace {
constexpr std::int64_t LATEST = 253'402'300'799'999;  // milliseconds since 1970: the end of 9999

struct ServerTimeData {
    std::string ts;  // milliseconds since 1970
};
BOOST_DESCRIBE_STRUCT(ServerTimeData, (), (ts))

using ServerTimeResponseBody = ServerReply<ServerTimeData>;

// Server time minus device time, held by the application so that the update and Now share one
// value.
struct ClockOffset {
    TimeSpan offsetTime;
};

Result<DateTime> Read(const WebReply& reply) {
    if (!reply.Arrived()) return Failure{reply.error};
    ServerTimeResponseBody body;
    if (const Result<> read = FromJson(reply.body, body); !read) return Failure{read.Why()};
    if (!body.error.empty()) return Failure{body.error};
    const auto milliseconds = ParseLong(body.data.ts);
    // The range is checked before the multiplication below, so that a huge number can't overflow
    // or exceed the last valid date.
    if (!milliseconds || milliseconds.value < 0 || milliseconds.value > LATEST)
        return Failure{"invalid server time '" + body.data.ts + "'"};
    return ToLocal(App().device, DateTime(UNIX_EPOCH_TICKS + milliseconds.value * TimeSpan::MILLISECOND));
}
}  // namespace

Task<> ServerTime::UpdateFromServerTimeRoutine() {
    WebRequest request{.method = WebRequest::GET, .address = ServerHelper::GetUrl("api/info/servertime")};
    ServerHelper::FillHeader(request);
    const Result<DateTime> time = Read(co_await ServerHelper::SendAsync(std::move(request)));
    if (!time) {
        App().WriteLog(LogChannel::Warning, time.Why());
        co_return;
    }
    // Both times are local, so the time zone cancels out. If the server says 12:00:05 and the
    // device 12:00:00, the offset is 5 seconds, and Now returns 12:10:05 when the device shows
    // 12:10:00.
    App().Get<ClockOffset>().offsetTime = *time - LocalNow(App().device);
    App().WriteLog(LogChannel::Plain, time->ToString());
}

DateTime ServerTime::Now() { return LocalNow(App().device) + App().Get<ClockOffset>().offsetTime; }
}  // namespace VelmorGames::Server
