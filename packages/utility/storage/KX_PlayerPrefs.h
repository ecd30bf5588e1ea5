// The encrypted preferences of the game: one-time flags, the developer flag, and the start time of daily
// notifications. Also supports 64-bit numbers.
#pragma once
#include "packages/utility/storage/EncryptedStore.h"

class KX_PlayerPrefs : public VelmorGames::Utility::EncryptedStore {
public:
    static void SetLong(Key key, std::int64_t value);
    static std::int64_t GetLong(Key key, std::int64_t defaultValue = 0);
    static void SetLongArray(Key key, const List<std::int64_t>& values) {
        SetArray("Long", key, values, SetLong);
    }
    static List<std::int64_t> GetLongArray(Key key) { return GetArray<std::int64_t>("Long", key, GetLong); }
};
