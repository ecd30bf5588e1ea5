// Schedules the notifications that the device shows while the game is not running.
//
// During the game they are only kept in memory. When the player leaves, they are scheduled with the device,
// together with the event notifications of the next days. When the player returns, all are cancelled. Of
// those that are due at night, only the first is sent, in the morning.
#pragma once
#include "engine/base/OrderedMap.h"
#include "packages/services/reminders/NotificationModel.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Notification {
class MobileNotificationConnector : public Utility::ComponentSingleton<MobileNotificationConnector> {
public:
    static constexpr int EventIdentifier = 100000;  // of the first event notification

    void OnCreate() override;
    void OnFocus(bool focused) override;
    void OnQuit() override;
    void InitializeLocalPush() const;  // called automatically unless initializeOnAwake is off

    // Replaces the notification with the same identifier. It is scheduled when the player leaves the game.
    void RegistPushMessage(int identifier, const std::string& title, const std::string& description,
                           Engine::DateTime fireTime, const std::string& iconName = "");
    void CancelPushMessage(int identifier);  // the device's own id; a registered notification stays
    void RemovePushMessage();                // all on the device, also those already shown
    void SendGeneralPush();
    void SendEventPush();

    void ChangeNightNotificationEnable(bool enable) { _enableNightNotification = enable; }
    bool OnNightTime(Engine::DateTime time) const;
    Engine::DateTime NextEndNightTime(Engine::DateTime time) const;  // returns the time itself if it is day

    // ---- unused in Brisel
    void ChangeAllNotificationEnable(bool enable) { _enableAllNotification = enable; }
    void SetEventDurationDays(int durationDays) { eventNotificationDurations = durationDays; }
    void AddEventNotification(int hour, int minute, const std::string& title, const std::string& desc,
                              const std::string& smallIconName);
    void ClearEventNotification() { eventNotificationModels.clear(); }

private:
    void RegisterChannel() const;
    void SendAndroidNotification(const NotificationModelBase& model) const;

    bool initializeOnAwake = true;
    int startNightHour = 22, endNightHour = 10;
    // Both may be localisation terms.
    std::string androidChannelName = "ChannelName", androidChannelDesc = "ChannelDescription";
    std::string smallIconName = "small_icon_name";
    std::vector<NotificationEventModel> eventNotificationModels;  // texts may be localisation terms
    int eventNotificationDurations = 7;                           // days, today included

    bool _enableAllNotification = true;
    bool _enableNightNotification = false;  // true: notifications may appear at night
    Engine::OrderedMap<int, NotificationModelBase> _localPushDict;

    BOOST_DESCRIBE_CLASS(MobileNotificationConnector, (ComponentSingleton), (), (),
                         (initializeOnAwake, startNightHour, endNightHour, androidChannelName,
                          androidChannelDesc, smallIconName, eventNotificationModels,
                          eventNotificationDurations))
};
}  // namespace VelmorGames::Notification
