// A notification, and one that is repeated every day.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include "engine/base/DateTime.h"

namespace VelmorGames::Notification {
struct NotificationModelBase {
    int identifier = 0;  // assigned by the game
    std::string title, desc;
    std::string overrideSmallIconName;  // empty: the default icon
    Engine::DateTime FireTime;          // local

    bool IsExpired() const;
    void SetSmallIcon(const std::string& name) { overrideSmallIconName = name; }

    // ---- unused in Brisel
    bool IsNight() const;
    void Clear();
    void RemoveNightPush();  // clears it if it falls in the night
    std::string ToString() const;

    BOOST_DESCRIBE_CLASS(NotificationModelBase, (), (title, desc, overrideSmallIconName), (), ())
};

struct NotificationEventModel : NotificationModelBase {
    int hour = 0, minute = 0;  // of each day, local
    void SetIdentifier(int value) { identifier = value; }
    void SetFireTime(Engine::DateTime time) { FireTime = time; }
    BOOST_DESCRIBE_CLASS(NotificationEventModel, (NotificationModelBase), (hour, minute), (), ())
};
}  // namespace VelmorGames::Notification
