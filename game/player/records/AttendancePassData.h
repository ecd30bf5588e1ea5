#pragma once
#include <array>
#include <boost/describe.hpp>
#include "engine/base/DateTime.h"
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
// The player's attendance pass: when it runs, and which days are claimed. Times are server time. Saved.
struct AttendancePassData {
    MasterData::PassStatus Status = MasterData::PassStatus::Lock;
    Engine::DateTime StartTime, EndTime;
    Engine::DateTime CloseTimeForPremium;  // when the owner of the premium track claimed its last reward
    bool isOpenPremium = false;
    std::array<int, 2> CheckedDay{};  // last claimed day of the normal and of the premium track

    void Reset() {  // except the times
        Status = MasterData::PassStatus::Lock;
        CheckedDay = {};
        isOpenPremium = false;
    }
    void SetOpenPass(Engine::DateTime start, Engine::DateTime end) {
        StartTime = start;
        EndTime = end;
        Status = MasterData::PassStatus::Open;
    }
    void SetStatus(MasterData::PassStatus status) { Status = status; }
    void SetStartTime(Engine::DateTime time) { StartTime = time; }  // unused in Brisel
    void SetEndTime(Engine::DateTime time) { EndTime = time; }
    void SetCloseTimeForPremium(Engine::DateTime time) { CloseTimeForPremium = time; }
    void SetOpenPremium(bool isOpen) { isOpenPremium = isOpen; }
    BOOST_DESCRIBE_CLASS(AttendancePassData, (),
                         (Status, StartTime, EndTime, CloseTimeForPremium, isOpenPremium, CheckedDay), (), ())
};
}  // namespace Brisel::ViewModel
