#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
// What the screens do at a step, by its number: they register actions for "target" and "popup" steps, so that
// these cannot move. "opens" flies the icon of a new menu to the target of the next step with one, "waits"
// for a screen.
enum Step { SAYS, TARGET, GIFT, OPENS, WAITS };
const std::vector<std::vector<Step>> GROUPS = {
    {SAYS, SAYS, SAYS, TARGET, TARGET},
    {OPENS, SAYS, GIFT, TARGET, TARGET, TARGET, TARGET, TARGET},
    {OPENS, TARGET, TARGET, WAITS, TARGET},
    {OPENS, TARGET, TARGET, TARGET, TARGET, TARGET},
};

bool Fits(const TutorialTable& row, Step step) {
    const bool target = row.GuideTargetPrefabName != "none";
    switch (step) {
        case SAYS:
            return row.TutorialType == TutorialType::Dialog && row.ScreenNextButton && !target;
        case TARGET:
            return target && row.ShowHandGuide && !row.ScreenNextButton;
        case GIFT:
            return !target && row.ShowTempPrefabIndex == 0 && row.ShowHandGuide;
        case OPENS:
            return row.TutorialType == TutorialType::ContentsOpen && !target;
        case WAITS:
            return row.TutorialType == TutorialType::Wait && !target && !row.BackTouchBlock &&
                   !row.ScreenNextButton;
    }
    return false;
}
}  // namespace

void CheckTutorial(Report& report) {
    std::size_t group = 0, step = 0;
    for (const TutorialTable& row : TutorialTable::Manager()) {
        if (std::size_t(row.TutorialGroup) != group) ++group, step = 0;
        const bool known =
            std::size_t(row.TutorialGroup) == group && group < GROUPS.size() && step < GROUPS[group].size();
        report.Expect(row, known, "there is no step {} in group {}", step, row.TutorialGroup);
        if (known)
            report.Expect(row, Fits(row, GROUPS[group][step]), "the screens do something else at step {}",
                          step);
        report.Expect(row, row.GuideOffset.size() == 2, "the hand needs two numbers, not {}",
                      row.GuideOffset.size());
        ++step;
    }
    report.Expect(group + 1 == GROUPS.size() && step == GROUPS.back().size(), "TutorialTable ends too early");
}
}  // namespace Check
