// The attendance pass: it opens once, when floor 5 is cleared, runs for two weeks, and gives a reward a day
// on a normal track and, if bought, on a premium one. Days not claimed can be claimed later in one go.
#pragma once
#include <string>
#include "game/player/records/AttendancePassData.h"

namespace Brisel::ViewModel {
struct StageData;

class AttendancePassState {
public:
    AttendancePassData attendancePassData;

    // Opens the pass when it is due. Returns Close once it has expired, without saving that.
    MasterData::PassStatus CheckAttendancePassStatus(const StageData& stageData);
    int GetCheckableAttendancePassMaxDay() const;  // the last day that can be claimed now
    bool CheckNotiMarkAttendancePass() const;      // a reward can be claimed
    bool IsAllCheckedAttendancePass(MasterData::AttendancePassType passType) const;
    bool IsAllCheckedAttendancePass() const;
    // Marks rewards as claimed and lists them. Call ShopViewModel::ClaimAttendancePass instead to grant them.
    void GetRewardAttendancePass(int type);
    void PurchaseAttendancePassPremium(bool value);
    void SetOpenAttendancePassPremium(bool value);
    void SaveAttendancePassData(bool isProgress = true) const;
    void LoadAttendancePassDataFromServer(const std::string& jsonData);

    void Cheat_ResetAttendancePass(const StageData& stageData);
    void Cheat_AttendancePassTimeEnd();
    void Cheat_SetNextAttendancePassDay();

protected:
    void InitializePass();

private:
    void Claim(MasterData::AttendancePassType track, int maxDay);
};
}  // namespace Brisel::ViewModel
