/*
 * Turns equipment into rows for a list view. A derived class filters and sorts its items, then
 * calls Show, which stores them as entries and reloads the view; the view then asks for the
 * number, height and content of its rows. Entries are changed in place for new marks, and
 * RefreshRows redraws them without a reload.
 */
#include "game/menus/equipment/MyHeroEquipmentListArea.h"
#include <algorithm>
#include "engine/base/Format.h"

namespace Brisel {
namespace {
bool SortDefault(const ViewModel::HeroEquipmentModelData& a, const ViewModel::HeroEquipmentModelData& b) {
    // The negated index puts higher indexes first within a type: 12 comes before 7, because -12 <
    // -7.
    return std::pair(a.EquipmentType, -a.EquipmentIndex) < std::pair(b.EquipmentType, -b.EquipmentIndex);
}
}  // namespace

std::vector<MyHeroEquipmentListArea::EquipmentModel> MyHeroEquipmentListArea::FilterAndSort(
    const std::vector<EquipmentModel>& all, int sortingIndex) const {
    std::vector<EquipmentModel> equipmentList = all;
    if (sortingIndex > 0) {
        // Filter 0 means all items, so the types are shifted by one.
        const auto kind = static_cast<MasterData::EquipmentType>(sortingIndex - 1);
        std::erase_if(equipmentList,
                      [&](const EquipmentModel& equipment) { return equipment.EquipmentType != kind; });
    }
    std::stable_sort(equipmentList.begin(), equipmentList.end(), SortDefault);
    // Without a filter, the highest grade comes first. The sort is stable, so items of equal grade
    // keep the order by type and index from the sort above.
    if (sortingIndex == 0) std::ranges::stable_sort(equipmentList, std::greater<>(), &EquipmentModel::Grade);
    return equipmentList;
}

void MyHeroEquipmentListArea::Show(const std::vector<EquipmentModel>& equipmentList) {
    _myHeroEquipmentListDatas.clear();
    for (const EquipmentModel& equipment : equipmentList) _myHeroEquipmentListDatas.push_back({equipment});
    while (_myHeroEquipmentListDatas.size() % COLUMNS != 0) _myHeroEquipmentListDatas.emplace_back();
    ShowRows();
}

void MyHeroEquipmentListArea::ShowRows() {
    listView->SetSource(*this);
    listView->Reload();
}

void MyHeroEquipmentListArea::RefreshRows() {
    // Only the rows in view are filled again; the others read the current entries when GetCellView
    // supplies them.
    for (Engine::CellView* row : listView->ActiveCells())
        static_cast<MyHeroEquipmentIconGroupCellView*>(row)->SetData(*this, row->dataIndex);
}

// ---- list source

int MyHeroEquipmentListArea::GetNumberOfCells(Engine::ListView&) {
    // Divides without a remainder because Show pads the list: 7 items become 10 entries, which are
    // 2 rows.
    return static_cast<int>(_myHeroEquipmentListDatas.size()) / COLUMNS;
}

float MyHeroEquipmentListArea::GetCellViewSize(Engine::ListView&, int) {
    return rowTemplate->GetTransform().Size().y;
}

Engine::CellView& MyHeroEquipmentListArea::GetCellView(Engine::ListView& list, int dataIndex, int) {
    auto& row = list.TakeCell(*rowTemplate);
    row.Owner().SetName(Engine::Format("[Row] ListGroup {0} ", dataIndex));
    // Every cell of the row is set again here, so a reused row keeps no old items.
    row.SetData(*this, dataIndex);
    return row;
}
}  // namespace Brisel
