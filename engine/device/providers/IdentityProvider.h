// Identifiers of the device besides Device::DeviceId(). A device may refuse to reveal them.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class IdentityProvider {
public:
    virtual ~IdentityProvider() = default;
    // MAC address of the wireless network interface; empty if the game may not read it.
    virtual std::string NetworkAddress() const = 0;
    // Returns false if the device has no such id. Otherwise calls back on any thread, with an empty text if
    // the player has forbidden it.
    virtual bool RequestAdvertisingId(std::function<void(const std::string& id)> done) = 0;
};
}  // namespace Engine
