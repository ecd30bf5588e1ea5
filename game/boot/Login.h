// Brings the player into the game: signs him in, as a new guest if the device knows no account, sends the
// pickups that still waited on the device, and fills the view models from his stored progress. Whoever shows
// something meanwhile gets the progress in percent, and is told when the player has to decide.
//
// What is stored is never overwritten by mistake: defaults are written only into a slot that the backend
// calls empty, and a slot that could not be read is asked for again until it answers.
#pragma once
#include <functional>
#include "engine/core/Task.h"

namespace Brisel {
class Login {
public:
    enum class Trouble {
        NO_ANSWER,        // the backend cannot be reached, or does not say why it refuses
        UNKNOWN_ACCOUNT,  // it does not know the account of this device: the next try begins with a new one
        DISK              // the progress finds no room on it
    };
    struct Screen {
        std::function<void(int percent)> SetProgress = [](int) {};
        std::function<Engine::Task<>(Trouble)> Tell;  // over when the player wants to try again
        std::string serverUrl = {};  // of the backend, as the configuration names it; empty: the game's own
    };

    // Over when all is loaded.
    static Engine::Task<> SignInAndLoad(Screen screen);

private:
    static Engine::Task<> SignIn(const Screen& screen);  // and finds out what of the device's is his
    static Engine::Task<> TellWhy(const Screen& screen);
    static Engine::Task<> Connect(const Screen& screen);
    // False if the account was unknown, and a new one has taken its place.
    static Engine::Task<bool> RequestLogin(const Screen& screen);
    static Engine::Task<bool> LoadServerData(const Screen& screen);  // false if something has no answer
};
}  // namespace Brisel
