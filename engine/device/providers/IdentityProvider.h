// What else tells one device from another. A device need not give out either of them.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class IdentityProvider {
public:
    virtual ~IdentityProvider() = default;
    // Of its wireless network interface. Nothing: the game may not read it.
    virtual std::string NetworkAddress() const = 0;
    // False when the device has no such id; otherwise it answers on any thread, with an empty text if the player
    // has forbidden it.
    virtual bool RequestAdvertisingId(std::function<void(const std::string& id)> done) = 0;
};
}  // namespace Engine
