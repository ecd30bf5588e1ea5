/*
 * Schedules local notifications and remembers in _ids which device id belongs to which number of
 * the game, so that one can be replaced or cancelled later. The map is empty at each start, so the
 * constructor clears the device as well.
 */
#include "packages/services/MobileNotificationConnector.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/NotificationProvider.h"

namespace VelmorGames {
namespace {
constexpr auto CHANNEL = "default";
Engine::NotificationProvider& Notifications() { return Engine::App().device.Providers().notifications; }
Engine::DateTime LocalNow() {
    // At 10:00 UTC with an offset of nine hours this gives 19:00 local time.
    const std::int64_t utc = Engine::App().device.UtcTicks();
    return Engine::DateTime(utc + Engine::App().device.LocalOffsetTicks(utc), Engine::DateTimeKind::Local);
}
}  // namespace

MobileNotificationConnector::MobileNotificationConnector() { Notifications().CancelAll(); }

void MobileNotificationConnector::RegistPushMessage(int identifier, const std::string& title,
                                                    const std::string& description,
                                                    Engine::DateTime fireTime) {
    // Comes before the check of the time, so a time that has passed still removes the earlier
    // notification.
    CancelPushMessage(identifier);
    if (fireTime <= LocalNow()) return;
    Engine::Notification notification;
    notification.title = title;
    notification.text = description;
    notification.fireTime = fireTime;
    _ids[identifier] = Notifications().Send(notification, CHANNEL);
}

void MobileNotificationConnector::CancelPushMessage(int identifier) {
    const auto known = _ids.find(identifier);
    if (known == _ids.end()) return;
    Notifications().Cancel(known->second);
    _ids.erase(known);
}
}  // namespace VelmorGames
