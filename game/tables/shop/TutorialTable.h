#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A step of a tutorial. The rows of one group are its steps, in the order of the file.
struct TutorialTable : BaseTable<TutorialTable> {
    int Index = 0;
    int TutorialGroup = 0;
    int TutorialStep = 0;
    MasterData::TutorialType TutorialType = MasterData::TutorialType::Wait;
    std::string KeyDialog;  // term of category "Tutorial"
    float ShowDelay = 0;    // seconds
    bool ShowDialogNextMark = false;
    bool ScreenNextButton = false;  // a tap anywhere continues
    bool BackTouchBlock = false;
    bool ShowHandGuide = false;
    float GuideRotation = 0;            // degrees
    std::string GuideTargetPrefabName;  // scene object that the hand points at, or "none"
    int ShowTempPrefabIndex = 0;  // if the name is "none": index in TutorialTempPrefab, or -1 for no target
    int EventId = 0;
    std::string EventName;
    std::vector<float> GuideOffset;  // of the hand, x and y
};
BOOST_DESCRIBE_STRUCT(TutorialTable, (),
                      (Index, TutorialGroup, TutorialStep, TutorialType, KeyDialog, ShowDelay,
                       ShowDialogNextMark, ScreenNextButton, BackTouchBlock, ShowHandGuide, GuideRotation,
                       GuideTargetPrefabName, ShowTempPrefabIndex, EventId, EventName, GuideOffset))
}  // namespace MasterData
