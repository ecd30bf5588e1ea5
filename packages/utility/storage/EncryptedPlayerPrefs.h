// The encrypted preferences as the maker's own libraries use them: who the player is, and how he is signed
// in.
#pragma once
#include "packages/utility/storage/EncryptedStore.h"

namespace VelmorGames::Utility {
class EncryptedPlayerPrefs : public EncryptedStore {};
}  // namespace VelmorGames::Utility
