#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// What the player has seen, and counters of the current run. Saved.
struct PlayerData {
    bool IsPlayedIntro = false;
    bool IsPlayedTutorial = false;      // on a floor
    bool IsPlayedIdleTutorial = false;  // in idle play
    int RemainRevive = 3;               // revives left, by rewarded ad
    int NameEditCount = 0;
    // New offers bought with cogs (Gpoint) since the last clear or return to camp; they raise the price.
    int StageRewardResetCount = 0;
    int StageRewardResetCoinCount = 0;  // the same with coins
    int StageRewardAdResetCount = 1;    // new offers left for a rewarded ad

    void Reset() { *this = {}; }
    void ResetStageRewardAdResetCount() { StageRewardAdResetCount = 1; }
    BOOST_DESCRIBE_CLASS(PlayerData, (),
                         (IsPlayedIntro, IsPlayedTutorial, IsPlayedIdleTutorial, RemainRevive, NameEditCount,
                          StageRewardResetCount, StageRewardResetCoinCount, StageRewardAdResetCount),
                         (), ())
};
}  // namespace Brisel::ViewModel
