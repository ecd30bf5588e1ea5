// Messages that the device shows at a given time, also when the game does not run.
#pragma once
#include <functional>
#include <string>
#include "engine/base/DateTime.h"

namespace Engine {
// Settings for notifications of one kind: importance, visibility, sound.
struct NotificationChannel {
    enum Importance { LOW, DEFAULT, HIGH };
    enum Visibility { SECRET, PRIVATE, PUBLIC };  // on a locked screen
    std::string id, name, description;
    Importance importance = DEFAULT;
    Visibility visibility = PUBLIC;
    bool hasBadge = true, hasLights = true, vibrates = true, breaksSilence = false;
};

struct Notification {
    std::string title, text, smallIcon;
    DateTime fireTime;  // local
    int badge = 1;
    bool isRemovedWhenTapped = true;
};

enum class NotificationStatus { Unknown, Scheduled, Delivered };

class NotificationProvider {
public:
    using Listener = std::function<void(int id, const std::string& channel, const Notification&)>;
    virtual ~NotificationProvider() = default;
    virtual void Start(const NotificationChannel& channel) = 0;
    // Called for notifications that become due while the game runs.
    virtual void SetListener(Listener received) = 0;
    // Returns a new id, from 2^30 up.
    virtual int Send(const Notification& notification, const std::string& channel) = 0;
    virtual void Update(int id, const Notification& notification, const std::string& channel) = 0;
    virtual NotificationStatus Status(int id) const = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;  // and removes those that are already shown
};
}  // namespace Engine
