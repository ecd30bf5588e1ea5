/*
 * Tracks notifications in two maps, from which Status is derived: a scheduled id is in both, a
 * delivered one has just its channel left, and an unknown one is in neither. Send and Update fill
 * both maps, Cancel and CancelAll empty them, and Deliver takes the id from the first alone.
 */
#include "engine/device/simulation/SimulatedNotifications.h"

namespace Engine {
int SimulatedNotifications::Send(const Notification& notification, const std::string& channel) {
    const int id = _nextId++;
    Update(id, notification, channel);
    return id;
}

void SimulatedNotifications::Update(int id, const Notification& notification, const std::string& channel) {
    _scheduled[id] = notification;
    _channels[id] = channel;
    Note(Deed::NOTIFICATION, notification.fireTime.ToString("yyyy-MM-dd HH:mm ") + notification.title);
}

NotificationStatus SimulatedNotifications::Status(int id) const {
    if (_scheduled.contains(id)) return NotificationStatus::Scheduled;
    return _channels.contains(id) ? NotificationStatus::Delivered : NotificationStatus::Unknown;
}

void SimulatedNotifications::Cancel(int id) {
    _scheduled.erase(id);
    _channels.erase(id);
    Note(Deed::CANCELLATION, std::to_string(id));
}

void SimulatedNotifications::CancelAll() {
    _scheduled.clear();
    _channels.clear();
    Note(Deed::CANCELLATION, "all");
}

void SimulatedNotifications::Deliver(int id) {
    // Taken out before the callback, so that the listener already sees the id as Delivered. An id
    // that is not scheduled gives an empty node, and nothing is called.
    const auto scheduled = _scheduled.extract(id);
    if (scheduled && _received) _received(id, _channels[id], scheduled.mapped());
}
}  // namespace Engine
