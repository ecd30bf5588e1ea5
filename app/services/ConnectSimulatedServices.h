// Connects the simulated store with the game: it sells the products of the shop table.
#pragma once
#include "simulation/SimulatedProviders.h"

namespace Brisel {
void ConnectSimulatedServices(Engine::SimulatedProviders& services);
}  // namespace Brisel
