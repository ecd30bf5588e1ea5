// An id for a player who has not signed in anywhere: made from the device's network address if it gives that
// out, else its advertising id, else the device's own id.
#pragma once
#include <functional>
#include <string>
#include "engine/core/Task.h"

namespace VelmorGames {
class DeviceUniqueIdentifier {
public:
    using UniqueIdentifierDelegate = std::function<void(const std::string& uid)>;
    // Calls back once, at once or later, or never if the platform does not answer.
    static void GetUniqueIdentifier(UniqueIdentifierDelegate callback);
    static void GetAndroidIdentifier(UniqueIdentifierDelegate callback);
    // The device's own if the platform takes more than 2 s.
    static Engine::Task<std::string> GetUIDAsync();
    static std::string ToMd5(const std::string& text);
};
}  // namespace VelmorGames
