#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// How far the player has climbed. Saved; also shown to other accounts as the profile's extra text.
struct StageData {
    int SelectStage = 1;      // being played or next; 0 at the base camp
    int ReachedMaxStage = 1;  // highest cleared one; 1 before the first clear
    bool IsStageClear = false;
    int BaseCampCount = 1;  // 1 plus the returns to the base camp

    void Reset() { *this = {}; }
    void ResetReachedMaxStage() { ReachedMaxStage = 1; }
    BOOST_DESCRIBE_CLASS(StageData, (), (SelectStage, ReachedMaxStage, IsStageClear, BaseCampCount), (), ())
};
}  // namespace Brisel::ViewModel
