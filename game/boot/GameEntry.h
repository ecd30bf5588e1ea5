// The way into the tower that leaves out the title and the lobby, for runs that begin in another scene.
#pragma once
#include "game/player/ProjectInstaller.h"

namespace Brisel {
class GameEntry {
public:
    // The player can fight, and it is clear how he plays.
    static void Prepare();

private:
    static void ChooseMode();
};
}  // namespace Brisel
