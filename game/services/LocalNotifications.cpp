/*
 * Schedules notifications through MobileNotificationConnector, all of them by way of SetLocalPush.
 * LoadDailyPush keeps the time of the first start in the preferences and derives the daily series
 * from it, so later starts compute the same ids and times again. SetOfflineRewardPush adds a
 * single notification that depends on when the offline time began.
 */
#include "game/services/LocalNotifications.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/services/reminders/MobileNotificationConnector.h"
#include "packages/utility/storage/KX_PlayerPrefs.h"

namespace Brisel::Helper {
using Engine::DateTime;
using Engine::Format;
using VelmorGames::Notification::MobileNotificationConnector;
namespace GameDefine = Define::GameDefine;

namespace {
constexpr auto CATEGORY = "DataHelper";
constexpr int REMINDED_DAYS = 7;

// Schedules one notification a day at this hour, from the day after the first start. All have the same text.
void ScheduleDaily(int firstId, const std::string& name, int hour, DateTime start, const char* logPrefix) {
    // Text keys are built from the name: "evening" gives push_evening_title_01 and
    // push_evening_info_01.
    const std::string title = "push_" + name + "_title_01", text = "push_" + name + "_info_01";
    for (int day = 0; day < REMINDED_DAYS; ++day) {
        Log::Verbose(CATEGORY, "{0} [1]:{1}, [1]: {2}", logPrefix, title, text);
        // Date() drops the time of day. After a first start on Monday at 15:30, hour 12 gives
        // Tuesday 12:00 for day 0 and the next Monday 12:00 for day 6. The ids run from firstId to
        // firstId + 6, so the two series need bases at least 7 apart.
        LocalNotifications::SetLocalPush(firstId + day, LocalizeHelper::FromGame(title),
                                         LocalizeHelper::FromGame(text),
                                         start.Date().AddDays(1 + day).AddHours(hour));
    }
}
}  // namespace

void LocalNotifications::CancelLocalPush(int pushId) {
    MobileNotificationConnector::Instance().CancelPushMessage(pushId);
}

void LocalNotifications::SetLocalPush(int pushId, const std::string& pushTitle, const std::string& pushInfo,
                                      DateTime pushTime) {
    Log::Verbose(CATEGORY, "Push SetLocalPush pushId: {0}, pushTitle: {1}, pushInfo: {2}, pushTime: {3}",
                 pushId, pushTitle, pushInfo, pushTime.ToString());
    MobileNotificationConnector::Instance().RegistPushMessage(pushId, pushTitle, pushInfo, pushTime);
}

void LocalNotifications::SetOfflineRewardPush(DateTime offlineStartTime) {
    const std::string title = "push_offlinemax_title",
                      text = LocalizeHelper::FromGame("push_offlinemax_info");
    Log::Verbose(CATEGORY, "Push SetOfflinePush offline keyTitle: {0}, pushInfo: {1}", title, text);
    // Uses one fixed id. The delay is in minutes: a limit of 480 and a start at 22:00 would give
    // 06:00.
    SetLocalPush(GameDefine::PUSH_ID_FOR_OFFLINE_REWARD, LocalizeHelper::FromGame(title), text,
                 offlineStartTime.AddMinutes(MasterData::Constants::MAX_OFF_LINE_REWARD_TIME));
}

void LocalNotifications::LoadDailyPush() {
    const std::string stored = KX_PlayerPrefs::GetString(GameDefine::KEY_DAILY_PUSH_SETTING_TIME);
    const DateTime now = TimeHelper::Now();
    DateTime firstStart = now;
    // A stored value that cannot be parsed is treated like a missing one: the present moment is
    // saved as the first start and the week begins anew.
    if (stored.empty() || !Engine::FromJson(stored, firstStart)) {
        const std::string json = Engine::ToJson(now);
        Log::Verbose(CATEGORY, "LoadDailyPush No Data");
        KX_PlayerPrefs::SetString(GameDefine::KEY_DAILY_PUSH_SETTING_TIME, json);
        Log::Verbose(CATEGORY, "Push load DailyPushSettingTime : {0}", json);
        return SetDailyPush(now);
    }
    // Counts calendar days, not spans of 24 hours: from Monday 23:00 to Tuesday 01:00 is 1.
    const double pastDays = (now.Date() - firstStart.Date()).TotalDays();
    Log::Verbose(CATEGORY,
                 "Push load dailyPushSettingTime.Date : {0}, now.Date: {1}, "
                 "pastDays.TotalDays: {2}",
                 firstStart.Date(), now.Date(), pastDays);
    // Day 7 is included because the last notifications fall on it. From day 8 on, nothing is
    // scheduled.
    if (pastDays <= REMINDED_DAYS) SetDailyPush(firstStart);
}

void LocalNotifications::SetDailyPush(DateTime pushSettingTime) {
    ScheduleDaily(GameDefine::PUSH_ID_FOR_DAILY_AFTERNOON, "afternoon", 12, pushSettingTime,
                  "Push SetDailyPush AfterNoon");
    ScheduleDaily(GameDefine::PUSH_ID_FOR_DAILY_EVENING, "evening", 19, pushSettingTime,
                  "SetDailyPush Evening");
}
}  // namespace Brisel::Helper
