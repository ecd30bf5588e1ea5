// Keeps the notifications in mind, but shows none: whoever plays at a desktop is not called back to it.
#pragma once
#include <map>
#include "engine/device/providers/NotificationProvider.h"
#include "engine/device/simulation/Simulation.h"

namespace Engine {
class SimulatedNotifications : public NotificationProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;

    void Start(const NotificationChannel&) override {}
    void SetListener(Listener received) override { _received = std::move(received); }
    int Send(const Notification& notification, const std::string& channel) override;
    void Update(int id, const Notification& notification, const std::string& channel) override;
    NotificationStatus Status(int id) const override;
    void Cancel(int id) override;
    void CancelAll() override;

    const std::map<int, Notification>& Scheduled() const { return _scheduled; }
    // The device shows it now.
    void Deliver(int id);

private:
    std::map<int, Notification> _scheduled;
    std::map<int, std::string> _channels;
    Listener _received;
    int _nextId = 1 << 30;
};
}  // namespace Engine
