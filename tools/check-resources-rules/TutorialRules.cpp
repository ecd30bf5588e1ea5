/*
 * Walks once through the steps of the tutorial in table order and checks that the player can
 * continue from each of them. The group of the previous row is the one value carried along, and it
 * also shows at the end whether the last group was reached.
 */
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
                      "TutorialGroup {} must be {} or {}: the groups must be in order, without gaps",
                      row.TutorialGroup, group, group + 1);
        // Continues from the group in the row, even after a gap, so that one gap does not make all
        // later rows fail.
        group = row.TutorialGroup;
        const bool pointsAtButton = row.GuideTargetPrefabName != "none";
        const bool pointsAtGift = row.ShowTempPrefabIndex >= 0;
        const bool hasTarget = pointsAtButton || pointsAtGift;
        // Each true condition adds 1. A step with none would hold the player forever; one with
        // both a screen button and a target gives 2 and is reported too.
        const int ways = row.ScreenNextButton + pointsAtButton + pointsAtGift +
                         (row.TutorialType == TutorialType::ContentsOpen) +
                         (row.TutorialType == TutorialType::Wait);
        report.Expect(
            row, ways == 1,
            "{} columns let the player continue, but each step needs exactly one of ScreenNextButton, "
            "GuideTargetPrefabName, ShowTempPrefabIndex, ContentsOpen and Wait",
            ways);
        // Works both ways: a missing hand and a hand without a target are reported.
        report.Expect(row, row.ShowHandGuide == hasTarget,
                      "ShowHandGuide must be {}, because the step {} a target to point at", int(hasTarget),
                      hasTarget ? "has" : "has no");
        report.Expect(row, row.TutorialType != TutorialType::Wait || !row.BackTouchBlock,
                      "BackTouchBlock must be 0 for TutorialType Wait, or the player cannot tap what the "
                      "step waits for");
        report.Expect(row, row.GuideOffset.size() == 2, "GuideOffset has {} numbers, but needs x and y",
                      row.GuideOffset.size());
    }
    report.Expect(group + 1 == GROUPS,
                  "TutorialTable ends with group {}, but the game expects groups 0 to {}", group, GROUPS - 1);
}
}  // namespace Check
