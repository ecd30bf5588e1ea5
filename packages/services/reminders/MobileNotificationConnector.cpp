/*
 * Schedules reminders with the device when the player leaves and cancels them when the player
 * returns. Callers register single messages by identifier and events by time of day; both are kept
 * in members until the game loses focus or quits. Then the general messages are sent first, with
 * at most one of the night's messages moved to the morning, and after them the events of the
 * coming days. Titles and texts are translated only at that moment, so the language chosen by then
 * counts.
 */
#include "packages/services/reminders/MobileNotificationConnector.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/NotificationProvider.h"
#include "engine/device/WallClock.h"
#include "engine/text/Localisation.h"
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames::Notification {
using Engine::DateTime;
ENGINE_COMPONENT(MobileNotificationConnector)

namespace {
constexpr auto CATEGORY = "MobileNotificationConnector";
Engine::NotificationProvider& Notifications() { return Engine::App().device.Providers().notifications; }

void OnReceived(int id, const std::string& channel, const Engine::Notification& notification) {
    Log::Debug(CATEGORY,
               "Notification received : {0}\n\n Notification received: \n .Channel: {1}\n"
               " .Title: {2}\n .Body: {3}",
               id, channel, notification.title, notification.text);
}
}  // namespace

// ---- start and end of the game

void MobileNotificationConnector::OnCreate() {
    ComponentSingleton::OnCreate();
    // An instance that is not held stops here, so it neither sets the listener nor cancels
    // reminders.
    if (!IsHeld()) return;
    if (initializeOnAwake) InitializeLocalPush();
    RemovePushMessage();
}

void MobileNotificationConnector::InitializeLocalPush() const {
    RegisterChannel();
    Notifications().SetListener(
        ServiceCallbacks::Always<int, const std::string&, const Engine::Notification&>(OnReceived));
}

// Losing focus counts as leaving, since a mobile system may end a game in the background without
// calling it again. If it does quit afterwards, the reminders are cancelled and scheduled anew.
void MobileNotificationConnector::OnFocus(bool focused) { focused ? RemovePushMessage() : OnQuit(); }

void MobileNotificationConnector::OnQuit() {
    RegisterChannel();  // the player may have chosen another language
    // Has to come before SendEventPush: it begins by cancelling all notifications, which would
    // take the events with it.
    SendGeneralPush();
    SendEventPush();
}

void MobileNotificationConnector::RegisterChannel() const {
    const auto& texts = Engine::App().Get<Engine::Localisation>();
    // The id is the untranslated name, so a change of language renames the same channel instead of
    // adding another.
    Notifications().Start({.id = androidChannelName,
                           .name = texts.Translate(androidChannelName),
                           .description = texts.Translate(androidChannelDesc),
                           .importance = Engine::NotificationChannel::HIGH,
                           .visibility = Engine::NotificationChannel::PRIVATE,
                           .hasBadge = true,
                           .hasLights = false,
                           .vibrates = false,
                           .breaksSilence = false});
}

// ---- registering

void MobileNotificationConnector::RegistPushMessage(int identifier, const std::string& title,
                                                    const std::string& description, DateTime fireTime,
                                                    const std::string& iconName) {
    // A second message with the same identifier replaces the first. Nothing reaches the device
    // until SendGeneralPush.
    _localPushDict[identifier] = {identifier, title, description, iconName, fireTime};
}

void MobileNotificationConnector::AddEventNotification(int hour, int minute, const std::string& title,
                                                       const std::string& desc, const std::string& iconName) {
    // The event gets no date here, because SendEventPush works one out for each day.
    NotificationEventModel& event = eventNotificationModels.emplace_back();
    event.title = title;
    event.desc = desc;
    event.SetSmallIcon(iconName);
    event.hour = hour;
    event.minute = minute;
}

void MobileNotificationConnector::CancelPushMessage(int identifier) {
    if (Notifications().Status(identifier) == Engine::NotificationStatus::Scheduled)
        Notifications().Cancel(identifier);
}

void MobileNotificationConnector::RemovePushMessage() { Notifications().CancelAll(); }

// ---- scheduling with the device

void MobileNotificationConnector::SendGeneralPush() {
    RemovePushMessage();
    if (!_enableAllNotification) return;
    // Points into _localPushDict, so the later fire time set below is kept there too.
    NotificationModelBase* firstOfNight = nullptr;
    for (const auto& [identifier, model] : _localPushDict) {
        if (model.IsExpired()) continue;
        // Of the messages due at night, the first one met is put off to the morning and the rest
        // are not sent in this pass.
        if (_enableNightNotification || !OnNightTime(model.FireTime))
            SendAndroidNotification(model);
        else if (!firstOfNight)
            firstOfNight = _localPushDict.Find(identifier);
    }
    if (!firstOfNight) return;
    firstOfNight->FireTime = NextEndNightTime(firstOfNight->FireTime);
    SendAndroidNotification(*firstOfNight);
    Log::Debug(CATEGORY, "{0}", firstOfNight->FireTime);
}

void MobileNotificationConnector::SendEventPush() {
    const DateTime now = LocalNow(Engine::App().device);
    int identifier = EventIdentifier;
    for (int day = 0; day < eventNotificationDurations; ++day) {
        for (NotificationEventModel& event : eventNotificationModels) {
            const DateTime time = now.Date().AddDays(day).AddHours(event.hour).AddMinutes(event.minute);
            // Times already past are left out. With 3 days and an event at 9:00, leaving at 10:00
            // schedules it for tomorrow and the day after, while leaving at 8:00 schedules it for
            // all three days.
            if (time <= now) continue;
            event.SetFireTime(time);
            // Counts only the notifications sent, so the identifiers run on without gaps across
            // events and days.
            event.SetIdentifier(identifier++);
            SendAndroidNotification(event);
        }
    }
}

// The device assigns its own id to each new notification. It does not know the identifier of the model.
void MobileNotificationConnector::SendAndroidNotification(const NotificationModelBase& model) const {
    const auto& texts = Engine::App().Get<Engine::Localisation>();
    Engine::Notification notification;
    notification.title = texts.Translate(model.title);
    notification.text = texts.Translate(model.desc);
    notification.smallIcon =
        model.overrideSmallIconName.empty() ? smallIconName : model.overrideSmallIconName;
    notification.fireTime = model.FireTime;
    if (Notifications().Status(model.identifier) == Engine::NotificationStatus::Scheduled)
        Notifications().Update(model.identifier, notification, androidChannelName);
    else
        Notifications().Send(notification, androidChannelName);
}

// ---- the night

bool MobileNotificationConnector::OnNightTime(DateTime time) const {
    // Either test is enough because the night runs over midnight, so startNightHour must be the
    // larger of the two. With 22 and 8, the hours 23 and 3 belong to the night, and 8 does not.
    return time.Hour() >= startNightHour || time.Hour() < endNightHour;
}

DateTime MobileNotificationConnector::NextEndNightTime(DateTime time) const {
    if (!OnNightTime(time)) return time;
    // Before midnight the morning lies on the next day, after midnight on the same one. With 22
    // and 8, 23:30 on the 4th becomes 8:00 on the 5th, and so does 3:00 on the 5th.
    const int days = time.Hour() >= startNightHour ? 1 : 0;
    return time.Date().AddDays(days).AddHours(endNightHour);
}
}  // namespace VelmorGames::Notification
