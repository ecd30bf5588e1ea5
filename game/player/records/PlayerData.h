#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// What the player has seen, and what is left of things that are counted per run. Saved.
struct PlayerData {
    bool IsPlayedIntro = false;
    bool IsPlayedTutorial = false;      // of the stage mode
    bool IsPlayedIdleTutorial = false;  // of the idle mode
    int RemainRevive = 3;               // by rewarded ad
    int NameEditCount = 0;
    // Paid with Gpoint since the last clear or base camp; raises the price.
    int StageRewardResetCount = 0;
    int StageRewardResetCoinCount = 0;  // the same for coins
    int StageRewardAdResetCount = 1;    // by rewarded ad, left

    void Reset() { *this = {}; }
    void ResetStageRewardAdResetCount() { StageRewardAdResetCount = 1; }
    BOOST_DESCRIBE_CLASS(PlayerData, (),
                         (IsPlayedIntro, IsPlayedTutorial, IsPlayedIdleTutorial, RemainRevive, NameEditCount,
                          StageRewardResetCount, StageRewardResetCoinCount, StageRewardAdResetCount),
                         (), ())
};
}  // namespace Brisel::ViewModel
