#include "game/menus/equipment/MyHeroEquipmentListArea.h"
#include <algorithm>
#include "engine/base/Format.h"

namespace Brisel {
std::vector<MyHeroEquipmentListArea::Thing> MyHeroEquipmentListArea::ThingsOf(const std::vector<Thing>& all,
                                                                              int sortingIndex) const {
    std::vector<Thing> things = all;
    if (sortingIndex > 0) {
        const auto kind = static_cast<MasterData::EquipmentType>(sortingIndex - 1);
        std::erase_if(things, [&](const Thing& thing) { return thing.EquipmentType != kind; });
    }
    const auto rank = [&](const Thing& thing) {
        const int grade = sortingIndex == 0 ? -thing.Grade : 0;
        return std::tuple(grade, thing.EquipmentType, -thing.EquipmentIndex);
    };
    std::stable_sort(things.begin(), things.end(),
                     [&](const Thing& a, const Thing& b) { return rank(a) < rank(b); });
    return things;
}

void MyHeroEquipmentListArea::Show(const std::vector<Thing>& things) {
    _items.clear();
    for (const Thing& thing : things) _items.push_back({thing});
    while (_items.size() % COLUMNS != 0) _items.emplace_back();
    ShowRows();
}

void MyHeroEquipmentListArea::ShowRows() {
    listView->SetSource(*this);
    listView->Reload();
}

void MyHeroEquipmentListArea::RefreshRows() {
    for (Engine::CellView* row : listView->ActiveCells())
        static_cast<MyHeroEquipmentIconGroupCellView*>(row)->SetData(*this, row->dataIndex);
}

// ---- what the list asks

int MyHeroEquipmentListArea::GetNumberOfCells(Engine::ListView&) {
    return static_cast<int>(_items.size()) / COLUMNS;
}

float MyHeroEquipmentListArea::GetCellViewSize(Engine::ListView&, int) {
    return rowTemplate->GetTransform().Size().y;
}

Engine::CellView& MyHeroEquipmentListArea::GetCellView(Engine::ListView& list, int dataIndex, int) {
    auto& row = list.TakeCell(*rowTemplate);
    row.Owner().SetName(Engine::Format("[Row] ListGroup {0} ", dataIndex));
    row.SetData(*this, dataIndex);
    return row;
}
}  // namespace Brisel
