// The identities of single things that the player holds.
#pragma once
#include "engine/base/Crypto.h"
#include "packages/logging/Log.h"

namespace Brisel {
inline std::string GenerateUniqueID() {
    std::string uID = Engine::NewSecureId();
    Log::Verbose("DataHelper", "GenerateUniqueID: {0}", uID);
    return uID;
}
// A save may have lost some. Without one, a thing could be neither worn nor sold.
template <class Things>
void GiveMissingUniqueIDs(Things& things) {
    for (auto& thing : things)
        if (!thing.UniqueID) thing.UniqueID = GenerateUniqueID();
}
// Views show offers, too, which nobody holds yet: their identity is "none".
inline bool ExistUniqueID(const std::string& uID) { return uID != "none"; }
}  // namespace Brisel
