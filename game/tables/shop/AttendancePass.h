#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A day of the attendance pass, with a normal reward and one for owners of the premium pass.
struct AttendancePass : BaseTable<AttendancePass> {
    int Index = 0;
    int Day = 0;  // saved
    std::vector<AttendancePassType> PassType;
    std::vector<MasterData::CurrencyType> CurrencyType;
    std::vector<int> Amount;
};
BOOST_DESCRIBE_STRUCT(AttendancePass, (), (Index, Day, PassType, CurrencyType, Amount))
}  // namespace MasterData
