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
template <class Items>
void GiveMissingUniqueIDs(Items& items) {
    for (auto& item : items)
        if (!item.UniqueID) item.UniqueID = GenerateUniqueID();
}
// Views use the id "none" for offers, which the player does not own yet.
inline bool ExistUniqueID(const std::string& uID) { return uID != "none"; }  // unused in Brisel
}  // namespace Brisel
