#pragma once
#include <functional>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
// One day of the attendance pass, with the actions of its buttons.
struct AttendancePassCellData {
    const MasterData::AttendancePass* row = nullptr;
    std::function<void(MasterData::AttendancePassType)> GetAction;  // claims all due rewards of that track
    std::function<void()> actionPurchase;                           // offers the premium track
};
}  // namespace Brisel
