// Connects the simulated store and sign-in with the game and its own backend: the store sells the products of
// the shop table, and signs receipts and accounts with the backend's key, so that the backend accepts
// them.
#pragma once
#include "game/boot/BackendLink.h"
#include "simulation/SimulatedProviders.h"

namespace Brisel {
// The services must outlive the link.
void ConnectSimulatedServices(BackendLink& link, Engine::SimulatedProviders& services);
}  // namespace Brisel
