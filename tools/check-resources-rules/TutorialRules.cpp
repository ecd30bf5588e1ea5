#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;

void CheckTutorial(Report& report) {
    constexpr int GROUPS = 4;
    int group = 0;
    for (const TutorialTable& row : TutorialTable::Manager()) {
        report.Expect(row, row.TutorialGroup == group || row.TutorialGroup == group + 1,
                      "group {} does not follow group {}", row.TutorialGroup, group);
        group = row.TutorialGroup;
        const bool pointsAtButton = row.GuideTargetPrefabName != "none";
        const bool pointsAtGift = row.ShowTempPrefabIndex >= 0;
        const int ways = row.ScreenNextButton + pointsAtButton + pointsAtGift +
                         (row.TutorialType == TutorialType::ContentsOpen) +
                         (row.TutorialType == TutorialType::Wait);
        report.Expect(row, ways == 1, "{} ways lead on to the next step", ways);
        report.Expect(row, row.ShowHandGuide == (pointsAtButton || pointsAtGift),
                      "the hand must point at the target, if there is one");
        report.Expect(row, row.TutorialType != TutorialType::Wait || !row.BackTouchBlock,
                      "it waits for a tap, but blocks touches");
        report.Expect(row, row.GuideOffset.size() == 2, "the hand needs two numbers, not {}",
                      row.GuideOffset.size());
    }
    report.Expect(group + 1 == GROUPS, "TutorialTable ends too early");
}
}  // namespace Check
