// Starts the services that the device's store depends on. If that fails, the connection to the store reports
// it.
#pragma once
#include "engine/core/Task.h"

namespace VelmorGames {
class ServicesCoreInitializer {
public:
    static constexpr const char* Environment = "production";
    static Engine::Task<> InitializeAsync();  // never fails
};
}  // namespace VelmorGames
