// An id for a player who has not signed in: made from the device's network address if that is available,
// otherwise the advertising id, otherwise the device id.
#pragma once
#include <functional>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames {
class DeviceUniqueIdentifier {
public:
    using UniqueIdentifierDelegate = std::function<void(const std::string& uid)>;
    // Calls back once, immediately or later; never if the platform does not respond.
    static void GetAndroidIdentifier(UniqueIdentifierDelegate callback);
    // Returns the device id if the platform does not respond within 2 s.
    static Engine::Task<std::string> GetUIDAsync();
    static std::string ToMd5(const std::string& text);

    // ---- unused in Brisel
    static void GetUniqueIdentifier(UniqueIdentifierDelegate callback);
};
}  // namespace VelmorGames
