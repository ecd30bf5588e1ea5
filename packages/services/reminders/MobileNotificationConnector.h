// The reminders that the device shows while the game does not run.
//
// While the player is here, nothing is scheduled with the device: the connector only keeps in mind what is to
// come. When he leaves, all of that is handed over, and a series of events for the days ahead; when he
// returns, everything goes again. At night only one reminder counts, and it waits for the morning.
#pragma once
#include "engine/base/OrderedMap.h"
#include "packages/services/reminders/NotificationModel.h"
#include "packages/utility/ComponentSingleton.h"

namespace VelmorGames::Notification {
class MobileNotificationConnector : public Utility::ComponentSingleton<MobileNotificationConnector> {
public:
    static constexpr int EventIdentifier = 100000;  // the first one of the events

    void OnCreate() override;
    void OnFocus(bool focused) override;
    void OnQuit() override;
    void InitializeLocalPush() const;  // by itself, unless initializeOnAwake is off

    // In place of the one with that number. Nothing is scheduled yet.
    void RegistPushMessage(int identifier, const std::string& title, const std::string& description,
                           Engine::DateTime fireTime, const std::string& iconName = "");
    void CancelPushMessage(int identifier);  // if the device has it under that number
    void RemovePushMessage();                // also those that are shown already
    void SendGeneralPush();
    void SendEventPush();

    void ChangeAllNotificationEnable(bool enable) { _enableAllNotification = enable; }
    void ChangeNightNotificationEnable(bool enable) { _enableNightNotification = enable; }
    void SetEventDurationDays(int durationDays) { eventNotificationDurations = durationDays; }
    void AddEventNotification(int hour, int minute, const std::string& title, const std::string& desc,
                              const std::string& smallIconName);
    void ClearEventNotification() { eventNotificationModels.clear(); }

    bool OnNightTime(Engine::DateTime time) const;
    Engine::DateTime NextEndNightTime(Engine::DateTime time) const;  // the time itself, if it is day

private:
    void RegisterChannel() const;
    void SendAndroidNotification(const NotificationModelBase& model) const;

    bool initializeOnAwake = true;
    int startNightHour = 22, endNightHour = 10;
    std::string androidChannelName = "ChannelName", androidChannelDesc = "ChannelDescription";  // terms
    std::string smallIconName = "small_icon_name";
    std::vector<NotificationEventModel> eventNotificationModels;  // in a scene their texts may be terms
    int eventNotificationDurations = 7;                           // days, today included

    bool _enableAllNotification = true;
    bool _enableNightNotification = false;  // whether the night counts as day
    Engine::OrderedMap<int, NotificationModelBase> _localPushDict;

    BOOST_DESCRIBE_CLASS(MobileNotificationConnector, (ComponentSingleton), (), (),
                         (initializeOnAwake, startNightHour, endNightHour, androidChannelName,
                          androidChannelDesc, smallIconName, eventNotificationModels,
                          eventNotificationDurations))
};
}  // namespace VelmorGames::Notification
