/*
 * Stores 64-bit integers as decimal text in the encrypted preferences; text that does not parse
 * gives defaultValue.
 */
#include "packages/utility/storage/KX_PlayerPrefs.h"

#include "engine/base/Numbers.h"

void KX_PlayerPrefs::SetLong(Key key, std::int64_t value) { SetSecurityValue(key, std::to_string(value)); }

std::int64_t KX_PlayerPrefs::GetLong(Key key, std::int64_t defaultValue) {
    return Engine::ParseLong(GetSecurityValue(key)).ValueOr(defaultValue);
}
