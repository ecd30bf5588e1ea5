/*
 * Keeps notifications by id and polls the device's clock to hand over those that are due. Send and
 * Update store an entry and start Watch, which repeats itself until nothing is scheduled. An id in
 * both maps is scheduled, one only in _channels is delivered, and one in neither is unknown.
 */
#include "simulation/SimulatedNotifications.h"

namespace Engine {
static constexpr double CHECK_INTERVAL = 1;  // seconds

int SimulatedNotifications::Send(const Notification& notification, const std::string& channelId) {
    const int id = _nextId++;
    Update(id, notification, channelId);
    return id;
}

void SimulatedNotifications::Update(int id, const Notification& notification, const std::string& channelId) {
    _scheduled[id] = notification;
    _channels[id] = channelId;
    Note(RecordedCall::NOTIFICATION,
         notification.fireTime.ToString("yyyy-MM-dd HH:mm ") + notification.title);
    Watch();
}

// Checks the clock every second, because it may be changed.
void SimulatedNotifications::Watch() {
    // The exchange sets the flag and returns its old value, so only one check is pending at a
    // time. An empty map returns first and leaves the flag unset, so that a later Update can start
    // the checks.
    if (_scheduled.empty() || std::exchange(_isWatching, true)) return;
    const auto check = [this] {
        _isWatching = false;
        const std::int64_t utc = _simulation.device.UtcTicks();
        // Fire times are compared in local time: 10:00 UTC with an offset of two hours counts as
        // 12:00.
        const std::int64_t now = utc + _simulation.device.LocalOffsetTicks(utc);
        // Loops over a copy, because Deliver removes entries and the listener may change the map.
        for (const auto& [id, notification] : std::map(_scheduled))
            if (notification.fireTime.Ticks() <= now) Deliver(id);
        Watch();
    };
    Later(check, CHECK_INTERVAL);
}

void SimulatedNotifications::Deliver(int id) {
    // Removed before the listener runs, so it may schedule the same id again. The node is empty if
    // an earlier listener call has cancelled this id.
    const auto scheduled = _scheduled.extract(id);
    if (scheduled && _received) _received(id, _channels[id], scheduled.mapped());
}

NotificationStatus SimulatedNotifications::Status(int id) const {
    if (_scheduled.contains(id)) return NotificationStatus::Scheduled;
    return _channels.contains(id) ? NotificationStatus::Delivered : NotificationStatus::Unknown;
}

void SimulatedNotifications::Cancel(int id) {
    _scheduled.erase(id);
    _channels.erase(id);
    Note(RecordedCall::CANCELLATION, std::to_string(id));
}

void SimulatedNotifications::CancelAll() {
    _scheduled.clear();
    _channels.clear();
    Note(RecordedCall::CANCELLATION, "all");
}
}  // namespace Engine
