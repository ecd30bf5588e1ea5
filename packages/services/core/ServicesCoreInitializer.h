// Starts what the device's store stands on. If that fails, the connection to the store tells.
#pragma once
#include "engine/core/Task.h"

namespace VelmorGames {
class ServicesCoreInitializer {
public:
    static constexpr const char* Environment = "production";
    static Engine::Task<> InitializeAsync();  // never fails
};
}  // namespace VelmorGames
