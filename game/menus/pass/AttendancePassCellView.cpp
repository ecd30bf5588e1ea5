/*
 * Hands the data of one day to its reward cells and its day label, and refreshes them together.
 */
#include "game/menus/pass/AttendancePassCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/pass/AttendancePassCellData.h"
#include "game/menus/pass/AttendancePassCellDay.h"
#include "game/menus/pass/AttendancePassCellReward.h"

namespace Brisel {
ENGINE_COMPONENT(AttendancePassCellView)

void AttendancePassCellView::SetData(const AttendancePassCellData& data) {
    // Reward cell i shows entry i of the row, so the row needs an entry for every cell.
    for (std::size_t i = 0; i < rewards.size(); ++i) rewards[i]->SetData(data, i);
    day->SetData(*data.row);
    UpdateInfo();
}

void AttendancePassCellView::UpdateInfo() {
    for (const auto& reward : rewards) reward->UpdateInfo();
    day->UpdateInfo();
}
}  // namespace Brisel
