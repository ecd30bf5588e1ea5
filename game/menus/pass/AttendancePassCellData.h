#pragma once
#include <functional>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
// One day of the stamp card, and what its stamps may ask for.
struct AttendancePassCellData {
    const MasterData::AttendancePass* row = nullptr;
    std::function<void(MasterData::AttendancePassType)> GetAction;  // take all that is due on that track
    std::function<void()> actionPurchase;                           // offer the premium track
};
}  // namespace Brisel
