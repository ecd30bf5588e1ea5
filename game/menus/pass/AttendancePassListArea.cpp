/*
 * Lists the days of the pass, scrolls to the current one and carries out claims. SetData gives
 * each table row two callbacks, which travel with the cell data down to the reward cells. A tapped
 * reward therefore comes back here as a claim for its track, or goes to the popup as an offer of
 * the premium track. After a claim the popup refreshes the cells and shows the result.
 */
#include "game/menus/pass/AttendancePassListArea.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/pass/AttendancePassBaseCellView.h"
#include "game/menus/pass/AttendancePassPopupController.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Engine::CellView;
using Engine::ListView;
ENGINE_COMPONENT(AttendancePassListArea)

void AttendancePassListArea::SetData(AttendancePassPopupController& popup) {
    _popup = &popup;
    // Cleared first, so that a second call does not list the days twice.
    _data.clear();
    for (const auto* row : MasterData::Extension::TableExtension::GetAttendancePassTableList())
        _data.push_back(
            {row, [this](auto track) { GetButton_Click(track); }, [this] { _popup->OfferPremium(); }});
    scroller->SetSource(*this);
    scroller->Reload();
    CheckJump();
}

// Show today as the second row, so that yesterday is visible, too. From day 6 on, show the last ten days.
void AttendancePassListArea::CheckJump() {
    constexpr int LAST_TOP_ROW = 4;
    const int today = _shopViewModel->GetCheckableAttendancePassMaxDay();
    // Rows count from 0: on day 4 the top row is 2, which is day 3; on day 1 the result -1 is
    // raised to 0.
    scroller->JumpTo(today >= 6 ? LAST_TOP_ROW : std::max(0, today - 2));
}

void AttendancePassListArea::RefreshListInfo() {
    for (CellView* cell : scroller->ActiveCells())
        cell->Owner().Need<AttendancePassBaseCellView>().UpdateInfo();
}

void AttendancePassListArea::GetButton_Click(MasterData::AttendancePassType track) {
    _shopViewModel->ClaimAttendancePass(static_cast<int>(track));
    _popup->ResultGetPassReward();
}

int AttendancePassListArea::GetNumberOfCells(ListView&) { return static_cast<int>(_data.size()); }
float AttendancePassListArea::GetCellViewSize(ListView&, int) {
    return cellTemplate->GetTransform().Size().y;
}

CellView& AttendancePassListArea::GetCellView(ListView& list, int dataIndex, int) {
    AttendancePassBaseCellView& cell = list.TakeCell(*cellTemplate);
    cell.SetData(_data[static_cast<std::size_t>(dataIndex)]);
    return cell;
}
}  // namespace Brisel
