// Events in the tower, such as a floor won. A screen reports the event here. Its function changes the
// player's state, and decides what is saved and uploaded.
#pragma once

namespace Brisel {
struct GameEvents {
    // ---- a floor
    static void FloorStarted();
    static void FloorWon();
    static int ResultsSeen();    // returns the harvest bonus
    static void HeroDefeated();  // on a floor; not called in idle play, which restarts
    static void FloorGivenUp();
    static void ReturnedToCamp();
    static void IdlePlayStarted();

    // ---- time
    static void TimePassed();
    static void MinutePassed();  // called only while online
    static void GameLeft();      // offline time begins
    // Grants the offline reward and ends the offline time. Returns the minutes that were rewarded, or 0.
    static int GameEntered(int testValue);  // replaces the measured minutes if above 0
};
}  // namespace Brisel
