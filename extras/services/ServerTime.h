// The app server's clock in the device's time zone.
#pragma once
#include "engine/base/DateTime.h"
#include "engine/core/Task.h"

namespace VelmorGames::Server {
class ServerTime {
public:
    static Engine::Task<> UpdateFromServerTimeRoutine();  // an invalid reply changes nothing
    static Engine::DateTime Now();                        // the device's time until the first update
};
}  // namespace VelmorGames::Server
