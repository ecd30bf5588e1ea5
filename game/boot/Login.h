// Signs the player in, as a new guest if the device has no account, and loads the save into the view models.
// The caller shows the progress and any problem.
//
// Defaults never overwrite a save: they are written only if the backend reports that the slot is empty. If a
// slot cannot be read, loading is repeated until it can.
#pragma once
#include <functional>
#include "engine/core/Task.h"

namespace Brisel {
class Login {
public:
    enum class Problem {
        NO_REPLY,        // the player is signed in, but the save could not be loaded
        SIGN_IN_FAILED,  // for any reason; if the account is missing, the next attempt creates a new one
        DISK             // the save cannot be written: the disk is full or read-only
    };
    struct Screen {
        std::function<void(int percent)> SetProgress = [](int) {};
        std::function<Engine::Task<>(Problem)> ShowProblem;  // completes when the player wants to retry
        std::string serverUrl = {};  // backend address from the configuration; empty: the game's own
    };

    // Completes when the whole save is loaded.
    static Engine::Task<> SignInAndLoad(Screen screen);

private:
    static Engine::Task<> SignIn(const Screen& screen);  // and selects this player's pending changes
    // Shows DISK instead if a full disk is the cause.
    static Engine::Task<> ShowProblem(const Screen& screen, Problem problem);
    static Engine::Task<> Connect(const Screen& screen);
    // Returns false if the account was unknown and a new one has replaced it.
    static Engine::Task<bool> RequestLogin(const Screen& screen);
    static Engine::Task<bool> LoadServerData(const Screen& screen);  // false if a request failed
};
}  // namespace Brisel
