// What happens in the tower, moment by moment. A screen tells here what has happened; what that changes for good, and
// what of it is kept and sent, stands in one function each.
#pragma once

namespace Brisel {
struct Moments {
    // ---- a floor
    static void FloorBegun();
    static void FloorWon();
    static int ResultsSeen();  // the harvest that he got on top
    static void HeroFallen();  // on a floor; in idle play he only begins anew
    static void FloorGivenUp();
    static void GoneHome();
    static void IdlePlayBegun();

    // ---- time
    static void TimePassed();
    static void MinutePassed();  // and there is a network
    static void GameLeft();      // from now on the player counts as away
    // Pays the offline reward and ends the absence. Returns the minutes that were paid for, or 0.
    static int GameEntered(int testValue);  // in place of the measured minutes, if above 0
};
}  // namespace Brisel
