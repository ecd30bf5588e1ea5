/*
 * Supplies the growth list with one row for each entry of the growth table and links the rows to
 * the menu. A purchase goes from the row to OnGrowth, which tells the menu first and then
 * refreshes the active rows; a change of gold updates only their prices and whether they can be
 * bought.
 */
#include "game/menus/growth/PlayerGrowthListArea.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/growth/MainMenuPlayerGrowth.h"
#include "game/menus/growth/PlayerGrowthCellView.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using MasterData::Extension::TableExtension::GetPlayerGrowthTableList;
ENGINE_COMPONENT(PlayerGrowthListArea)

void PlayerGrowthListArea::Init(MainMenuPlayerGrowth& menu) {
    // Set before the reload: a row that is being filled calls LevelsPerPurchase, which reads the
    // menu.
    mainMenuPlayerGrowth = &menu;
    listView->SetSource(*this);
    listView->Reload();
    _playerViewModel->Gold().Subscribe(*this, [this](int) { UpdateCost(); });
}

void PlayerGrowthListArea::UpdateInfo() {
    // Inactive rows are not touched; they get current data through GetCellView when they are
    // filled.
    for (Engine::CellView* cell : listView->ActiveCells())
        static_cast<PlayerGrowthCellView*>(cell)->UpdateData();
}

void PlayerGrowthListArea::UpdateCost() {
    for (Engine::CellView* cell : listView->ActiveCells())
        static_cast<PlayerGrowthCellView*>(cell)->UpdateCost();
}

int PlayerGrowthListArea::LevelsPerPurchase() const { return mainMenuPlayerGrowth->LevelsPerPurchase(); }

void PlayerGrowthListArea::OnGrowth(MasterData::AbilityType grown) {
    mainMenuPlayerGrowth->OnGrowth(grown);
    UpdateInfo();
}

// ---- list source

int PlayerGrowthListArea::GetNumberOfCells(Engine::ListView&) {
    return static_cast<int>(GetPlayerGrowthTableList().size());
}

float PlayerGrowthListArea::GetCellViewSize(Engine::ListView&, int) {
    return cellTemplate->GetTransform().Size().y;
}

Engine::CellView& PlayerGrowthListArea::GetCellView(Engine::ListView& list, int dataIndex, int) {
    auto& cell = list.TakeCell(*cellTemplate);
    cell.Owner().SetName(Engine::Format("[Row] growth {0} ", dataIndex));
    cell.SetData(*this, *GetPlayerGrowthTableList().at(static_cast<std::size_t>(dataIndex)));
    return cell;
}
}  // namespace Brisel
