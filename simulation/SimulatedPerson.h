// The person in front of the device, as the services see him: they put something before the game and wait for
// what he does. Each answer is given once, on the main thread.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class SimulatedPerson {
public:
    using Answer = std::function<void(bool)>;
    virtual ~SimulatedPerson() = default;
    virtual void AskToBuy(const std::string& title, const std::string& price, Answer answer) = 0;
    virtual void AskToSignIn(Answer answer) = 0;
    virtual void ShowAd(Answer watched) = 0;  // false: he has closed it before its end
};
}  // namespace Engine
