#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// The player's floors. Saved, and shown to other players as the extra text of the profile.
struct StageData {
    int SelectStage = 1;        // current or next floor; 0 in camp
    int ReachedMaxStage = 1;    // highest cleared floor; also 1 if none is cleared
    bool IsStageClear = false;  // true after a victory, a defeat or a return to camp, until a floor starts
    int BaseCampCount = 1;      // 1 plus the returns to camp

    void Reset() { *this = {}; }
    void ResetReachedMaxStage() { ReachedMaxStage = 1; }
    BOOST_DESCRIBE_CLASS(StageData, (), (SelectStage, ReachedMaxStage, IsStageClear, BaseCampCount), (), ())
};
}  // namespace Brisel::ViewModel
