// Handles problems with the session during the game: another device takes it over, or the account is gone.
#pragma once
#include "engine/core/Task.h"

namespace Brisel {
class SessionEvents {
public:
    static void Listen();
    // Pass true after a sign-in: each problem is then shown once. Pass false while the title signs in, since
    // it handles problems itself.
    static void ExpectSessionConflict(bool isExpected);
    // Restarts the game, since the account is gone or the models are outdated. The title then signs in again.
    static void RestartGame();

private:
    static Engine::Task<> OnSessionConflict();  // pauses the game with a notice
};
}  // namespace Brisel
