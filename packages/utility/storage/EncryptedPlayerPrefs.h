// The encrypted preferences of the service packages: the player's id and sign-in.
#pragma once
#include "packages/utility/storage/EncryptedStore.h"

namespace VelmorGames::Utility {
class EncryptedPlayerPrefs : public EncryptedStore {};
}  // namespace VelmorGames::Utility
