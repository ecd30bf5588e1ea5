// Asks the user of the device on behalf of the simulated services: covers the game with a dialog or an ad until
// the user has chosen. Each callback is called once, on the main thread.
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
