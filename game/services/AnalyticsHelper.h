// The analytics events of the game. An event consists only of a name.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include "game/tables/Forward.h"

namespace Brisel {
// The member names themselves are sent as event names, so renaming one changes the event. The two
// that end in an underscore are prefixes for Stage(), which appends the stage number.
BOOST_DEFINE_ENUM_CLASS(AppEventType, App_Launch, Stage_Start_, Stage_Success_, AD_Normal_Box, AD_Advance_Box,
                        AD_ResultX2, AD_Reset, AD_OfflineRewardX2, AD_Revive, AD_GiftBox_Gold,
                        AD_GiftBox_Gear, AD_GiftBox_Coin, Shop_Normal_Box_Open_1time,
                        Shop_Advance_Box_Open_1time, Shop_Epic_Box_Open_1time, Shop_Epic_Box_Open_10time)

enum class TutorialEventType {
    // The numbers are sent with the events. Counting on from 1, defalut_weapon_select is 6 and
    // Tutorial_01_01 is 7; a member inserted in between would shift the ids after it.
    dialog_01 = 1,
    dialog_02,
    dialog_03,
    dialog_04,
    dialog_05,
    defalut_weapon_select,
    Tutorial_01_01,
    Tutorial_01_02,
    Tutorial_01_03
};
// Keep this list in step with the enum, because the described names supply the text of the event.
BOOST_DESCRIBE_ENUM(TutorialEventType, dialog_01, dialog_02, dialog_03, dialog_04, dialog_05,
                    defalut_weapon_select, Tutorial_01_01, Tutorial_01_02, Tutorial_01_03)

class AnalyticsHelper {
public:
    static void SetupService();
    static void Log(const std::string& log);
    static void Log(AppEventType eventType);
    static void AppLaunch() { Log(AppEventType::App_Launch); }
    static void Stage(AppEventType eventType, int stage);  // Stage_Start_007
    static void StageStart(int stage, int baseCampCount);
    static void StageEnd(int stage, int baseCampCount, bool isClear);
    static void PurchaseIap(const MasterData::Shop& shop);
    static void Tutorial(TutorialEventType tutorialEventType);
    static void Tutorial(int id) { Tutorial(static_cast<TutorialEventType>(id)); }
    static void Tutorial(int tutorialEventId, const std::string& tutorialEventName);
};
}  // namespace Brisel
