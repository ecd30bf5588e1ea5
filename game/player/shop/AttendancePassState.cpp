/*
 * Takes the attendance pass from locked to open to closed, by server time.
 * CheckAttendancePassStatus opens it and reports its expiry. GetRewardAttendancePass finds the
 * last day that is due, lets Claim add the rewards of a track to RunState's currency list, and
 * saves. The premium flag exists both in the saved data and in RunState; loading and purchasing
 * bring the two in line, and the code for rewards and expiry reads the one in RunState.
 */
#include "game/player/shop/AttendancePassState.h"
#include "game/player/records/StageData.h"
#include "game/player/saves/SavedRecord.h"
#include "game/run/RunState.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/shop/AttendancePass.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using Helper::RunState;
using Helper::TimeHelper;
using MasterData::AttendancePassType;
using MasterData::PassStatus;
using namespace MasterData::Extension::TableExtension;
namespace Constants = MasterData::Constants;

void AttendancePassState::InitializePass() {
    attendancePassData = {};
    SetOpenAttendancePassPremium(false);  // another account may have bought it
}

PassStatus AttendancePassState::CheckAttendancePassStatus(const StageData& stageData) {
    AttendancePassData& pass = attendancePassData;
    const Engine::DateTime now = TimeHelper::GetServerTimeUtc();
    if (pass.Status == PassStatus::Open && pass.EndTime <= now) {
        // With the premium track, the pass stays open until all rewards are claimed.
        if (RunState::Get().isOpenAttendancePassPremium && !IsAllCheckedAttendancePass()) return pass.Status;
        return PassStatus::Close;  // not saved, since it follows from EndTime
    }
    if (pass.Status == PassStatus::Lock &&
        stageData.ReachedMaxStage >= Constants::ATTENDANCE_PASS_CONDITION_STAGE) {
        // The end is counted from the start of the opening day. With 14 days, a pass opened on 1
        // May at 18:00 ends on 15 May at 00:00, so the opening day is one of the 14.
        pass.SetOpenPass(now, now.Date().AddDays(Constants::ATTENDANCE_PASS_SHOW_DAYS));
        SaveAttendancePassData(NO_PROGRESS);
    }
    return pass.Status;
}

int AttendancePassState::GetCheckableAttendancePassMaxDay() const {
    // Dates are compared without the time of day, so a pass opened at 23:00 UTC offers day 2 an
    // hour later. The start date itself gives 0 + 1 = 1, and the length of the table is the upper
    // limit.
    const auto past = TimeHelper::GetServerTimeUtc().Date() - attendancePassData.StartTime.Date();
    return std::min(GetAttendancePassTableListCount(), past.Days() + 1);
}

bool AttendancePassState::CheckNotiMarkAttendancePass() const {
    const int maxDay = GetCheckableAttendancePassMaxDay();
    return maxDay > attendancePassData.CheckedDay[0] ||
           (attendancePassData.isOpenPremium && maxDay > attendancePassData.CheckedDay[1]);
}

bool AttendancePassState::IsAllCheckedAttendancePass(AttendancePassType passType) const {
    return attendancePassData.CheckedDay[static_cast<std::size_t>(passType)] ==
           GetAttendancePassTableListCount();
}

bool AttendancePassState::IsAllCheckedAttendancePass() const {
    return IsAllCheckedAttendancePass(AttendancePassType::Normal) &&
           IsAllCheckedAttendancePass(AttendancePassType::Premium);
}

void AttendancePassState::Claim(AttendancePassType track, int maxDay) {
    const auto index = static_cast<std::size_t>(track);
    int& claimed = attendancePassData.CheckedDay[index];
    // With 3 days claimed and a maxDay of 5, the rewards of days 4 and 5 are added and claimed
    // becomes 5. With a maxDay of 2, claimed stays 3, so that day 3 is not paid again later.
    for (const auto* row : GetAttendancePassTableRange(claimed + 1, maxDay))
        RunState::Get().dicCurrencyItemList[row->CurrencyType.at(index)] += row->Amount.at(index);
    claimed = std::max(claimed, maxDay);  // the clock may have been set back
}

void AttendancePassState::GetRewardAttendancePass(int type) {
    constexpr int NORMAL = 0, PREMIUM = 1, BOTH = -1;
    const int maxDay = GetCheckableAttendancePassMaxDay();
    const bool premium = RunState::Get().isOpenAttendancePassPremium;
    // Claim adds to the amounts already listed, so rewards of an earlier claim must be removed
    // first.
    RunState::Get().dicCurrencyItemList.Clear();
    if (type == NORMAL || type == BOTH) Claim(AttendancePassType::Normal, maxDay);
    if ((type == PREMIUM || type == BOTH) && premium) Claim(AttendancePassType::Premium, maxDay);
    // Without premium the pass is not closed here, even if the normal track is complete; it then
    // ends through EndTime.
    if (premium && IsAllCheckedAttendancePass()) {
        attendancePassData.SetStatus(PassStatus::Close);
        attendancePassData.SetCloseTimeForPremium(TimeHelper::GetServerTimeUtc());
    }
    SaveAttendancePassData();
}

void AttendancePassState::PurchaseAttendancePassPremium(bool value) {
    // Withdrawing premium also forgets its claimed days, so a later purchase starts again at day
    // 1.
    if (!value) attendancePassData.CheckedDay[1] = 0;
    attendancePassData.SetOpenPremium(value);
    SaveAttendancePassData();
    SetOpenAttendancePassPremium(value);
}

void AttendancePassState::SetOpenAttendancePassPremium(bool value) {
    RunState::Get().isOpenAttendancePassPremium = value;
}

void AttendancePassState::SaveAttendancePassData(bool isProgress) const {
    SaveRecord(ServerStorageId::AttendancePassData, attendancePassData, isProgress);
}

void AttendancePassState::LoadAttendancePassDataFromServer(const std::string& jsonData) {
    // An unused slot leaves both the data and the flag in RunState as they are.
    if (jsonData.empty()) return;
    LoadRecord(jsonData, attendancePassData);
    SetOpenAttendancePassPremium(attendancePassData.isOpenPremium);
}

void AttendancePassState::Cheat_ResetAttendancePass(const StageData& stageData) {
    attendancePassData.Reset();
    SetOpenAttendancePassPremium(false);
    // If the reset pass is locked and the stage condition is met, this opens it again at once and
    // saves it.
    CheckAttendancePassStatus(stageData);
}

void AttendancePassState::Cheat_AttendancePassTimeEnd() {
    attendancePassData.SetEndTime(TimeHelper::GetServerTimeUtc().AddSeconds(10));
    SaveAttendancePassData();
}

void AttendancePassState::Cheat_SetNextAttendancePassDay() {
    // Moving both dates back has the effect of waiting a day: if day 3 was the last claimable one,
    // it is now day 4, unless the table ends before that.
    attendancePassData.StartTime = attendancePassData.StartTime.AddDays(-1);
    attendancePassData.EndTime = attendancePassData.EndTime.AddDays(-1);
    SaveAttendancePassData();
}
}  // namespace Brisel::ViewModel
