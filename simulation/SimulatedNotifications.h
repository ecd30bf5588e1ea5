// Stores the scheduled notifications, and delivers those that are due while the game runs. Nothing is
// displayed.
#pragma once
#include <map>
#include "engine/device/providers/NotificationProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
// Holds the notifications of one run in memory and calls the listener when their time comes. Send
// chooses an id itself, while Update takes one from the caller and replaces what it had. Without a
// listener, due entries still count as delivered.
class SimulatedNotifications : public NotificationProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;

    void Start(const NotificationChannel&) override {}
    void SetListener(Listener received) override { _received = std::move(received); }
    int Send(const Notification& notification, const std::string& channelId) override;
    void Update(int id, const Notification& notification, const std::string& channelId) override;
    NotificationStatus Status(int id) const override;
    void Cancel(int id) override;
    void CancelAll() override;

    const std::map<int, Notification>& Scheduled() const { return _scheduled; }

private:
    void Watch();
    void Deliver(int id);

    std::map<int, Notification> _scheduled;
    // Entries stay after delivery, because Status recognizes delivered ids by them; only
    // cancelling removes them.
    std::map<int, std::string> _channels;
    Listener _received;
    // The first id is 1073741824, and cancelled ids are not used again.
    int _nextId = 1 << 30;
    bool _isWatching = false;
};
}  // namespace Engine
