// The game's local notifications, by numbers of its own. The device gives them ids of its own in turn.
#pragma once
#include <map>
#include <string>
#include "engine/base/DateTime.h"
#include "packages/utility/Singleton.h"

namespace VelmorGames {
class MobileNotificationConnector : public Utility::Singleton<MobileNotificationConnector> {
public:
    void RegistPushMessage(int identifier, const std::string& title, const std::string& description,
                           Engine::DateTime fireTime);
    void CancelPushMessage(int identifier);

private:
    std::map<int, int> _ids;
};
}  // namespace VelmorGames
