// The simulated store and sign-in, and the game's own backend: what the store sells is what the shop offers,
// and the backend believes receipts and accounts since they are signed with its own key.
#pragma once
#include "game/boot/BackendLink.h"
#include "simulation/SimulatedProviders.h"

namespace Brisel {
// The services must outlive the link.
void LetBackendTrust(BackendLink& link, Engine::SimulatedProviders& services);
}  // namespace Brisel
