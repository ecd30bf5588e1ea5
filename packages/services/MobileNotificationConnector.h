// The game's local notifications, by numbers of its own. The device gives them ids of its own in turn.
#pragma once
#include <map>
#include <string>
#include "engine/base/DateTime.h"
#include "packages/utility/Singleton.h"

namespace VelmorGames {
class MobileNotificationConnector : public Utility::Singleton<MobileNotificationConnector> {
public:
    MobileNotificationConnector();  // what an earlier run of the game has left on the device goes
    // In place of the one with that number. Local time; what is past by now is not shown any more.
    void RegistPushMessage(int identifier, const std::string& title, const std::string& description,
                           Engine::DateTime fireTime);
    void CancelPushMessage(int identifier);

private:
    std::map<int, int> _ids;
};
}  // namespace VelmorGames
