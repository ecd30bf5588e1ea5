#include "game/menus/equipment/MyHeroEquipmentListArea.h"
#include <algorithm>
#include "engine/base/Format.h"

namespace Brisel {
namespace {
bool SortDefault(const ViewModel::HeroEquipmentModelData& a, const ViewModel::HeroEquipmentModelData& b) {
    return std::pair(a.EquipmentType, -a.EquipmentIndex) < std::pair(b.EquipmentType, -b.EquipmentIndex);
}
}  // namespace

std::vector<MyHeroEquipmentListArea::Thing> MyHeroEquipmentListArea::ThingsOf(const std::vector<Thing>& all,
                                                                              int sortingIndex) const {
    std::vector<Thing> things = all;
    if (sortingIndex > 0) {
        const auto kind = static_cast<MasterData::EquipmentType>(sortingIndex - 1);
        std::erase_if(things, [&](const Thing& thing) { return thing.EquipmentType != kind; });
    }
    std::stable_sort(things.begin(), things.end(), SortDefault);
    if (sortingIndex == 0) std::ranges::stable_sort(things, std::greater<>(), &Thing::Grade);
    return things;
}

void MyHeroEquipmentListArea::Show(const std::vector<Thing>& things) {
    _myHeroEquipmentListDatas.clear();
    for (const Thing& thing : things) _myHeroEquipmentListDatas.push_back({thing});
    while (_myHeroEquipmentListDatas.size() % COLUMNS != 0) _myHeroEquipmentListDatas.emplace_back();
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

// ---- list source

int MyHeroEquipmentListArea::GetNumberOfCells(Engine::ListView&) {
    return static_cast<int>(_myHeroEquipmentListDatas.size()) / COLUMNS;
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
