// Notifications that the device shows while the game is not running: one when the offline reward is full, and
// two a day in the week after the first start.
#pragma once
#include <string>
#include "engine/base/DateTime.h"

namespace Brisel::Helper {
struct LocalNotifications {
    static void SetLocalPush(int pushId, const std::string& pushTitle, const std::string& pushInfo,
                             Engine::DateTime pushTime);
    static void SetOfflineRewardPush(Engine::DateTime offlineStartTime);
    static void LoadDailyPush();                                 // at each start of the game
    static void SetDailyPush(Engine::DateTime pushSettingTime);  // of the first start

    // ---- unused in Brisel
    static void CancelLocalPush(int pushId);
};
}  // namespace Brisel::Helper
