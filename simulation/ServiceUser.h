// The person who uses the device, as seen by the services: they cover the game with a dialog or an ad, and
// wait for the person's choice. Each callback is called once, on the main thread.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class ServiceUser {
public:
    using Callback = std::function<void(bool)>;
    virtual ~ServiceUser() = default;
    virtual void AskToBuy(const std::string& title, const std::string& price, Callback callback) = 0;
    virtual void AskToSignIn(Callback callback) = 0;
    virtual void ShowAd(Callback watched) = 0;  // false: closed before its end
};
}  // namespace Engine
