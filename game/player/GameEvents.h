// Events in the tower, such as a floor won. A screen reports the event here. Its function changes the
// player's state, and decides what is saved and uploaded.
#pragma once

namespace Brisel {
// Gold for the time away.
struct OfflineReward {
    int minutes = 0, gold = 0;
};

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
    // Ends the offline time and grants the reward, which may be 0.
    static OfflineReward GameEntered(int testValue);  // replaces the measured minutes if above 0
};
}  // namespace Brisel
