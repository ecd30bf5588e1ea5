/*
 * Tells whether a notification is due or falls at night: the first is read from the device's local
 * clock, the second from the night hours of MobileNotificationConnector.
 */
#include "packages/services/reminders/NotificationModel.h"
#include "engine/base/Format.h"
#include "engine/device/WallClock.h"
#include "packages/services/reminders/MobileNotificationConnector.h"

namespace VelmorGames::Notification {
bool NotificationModelBase::IsExpired() const { return LocalNow(Engine::App().device) >= FireTime; }
bool NotificationModelBase::IsNight() const {
    return MobileNotificationConnector::Instance().OnNightTime(FireTime);
}

// The icon override is kept. As the fire time becomes the present, IsExpired holds from then on.
void NotificationModelBase::Clear() {
    identifier = 0;
    title = desc = "";
    FireTime = LocalNow(Engine::App().device);
}

void NotificationModelBase::RemoveNightPush() {
    if (IsNight()) Clear();
}

std::string NotificationModelBase::ToString() const {
    return Engine::Format("Title: {0}, Desc: {1}, FireTime: {2}", title, desc, FireTime);
}
}  // namespace VelmorGames::Notification
