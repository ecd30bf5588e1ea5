// Unique ids of the player's items.
#pragma once
#include "engine/base/Crypto.h"
#include "packages/logging/Log.h"

namespace Brisel {
inline std::string GenerateUniqueID() {
    std::string uID = Engine::NewSecureId();
    Log::Verbose("DataHelper", "GenerateUniqueID: {0}", uID);
    return uID;
}
// Adds ids that are missing in a damaged save. An item without one could be neither equipped nor sold.
template <class Things>
void GiveMissingUniqueIDs(Things& things) {
    for (auto& thing : things)
        if (!thing.UniqueID) thing.UniqueID = GenerateUniqueID();
}
// Views use the id "none" for offers, which the player does not own yet.
inline bool ExistUniqueID(const std::string& uID) { return uID != "none"; }
}  // namespace Brisel
