// The game's name for the encrypted preferences: one-time flags, the developer flag, and the start time of
// daily notifications.
#pragma once
#include "packages/utility/storage/EncryptedPlayerPrefs.h"

using KX_PlayerPrefs = VelmorGames::Utility::EncryptedPlayerPrefs;
