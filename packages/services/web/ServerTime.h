// The app server's clock, as the device would show it.
#pragma once
#include "engine/base/DateTime.h"
#include "engine/core/Task.h"

namespace VelmorGames::Server {
class ServerTime {
public:
    static Engine::Task<> UpdateFromServerTimeRoutine();  // what cannot be read changes nothing
    static Engine::DateTime Now();                        // the device's own until the server has told its
};
}  // namespace VelmorGames::Server
