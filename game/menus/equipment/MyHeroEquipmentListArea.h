// Base class for lists of equipment in rows of five. Derived classes select the items and handle clicks.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/controls/ListView.h"
#include "game/menus/equipment/MyHeroEquipmentIconGroupCellView.h"
#include "game/menus/equipment/MyHeroEquipmentListData.h"
#include "game/player/Forward.h"
#include "game/tables/Constants.h"

namespace Brisel {
class MyHeroEquipmentListArea : public Engine::Component, public Engine::ListSource {
public:
    static constexpr int COLUMNS = MasterData::Constants::MAX_MY_HERO_EQUIPMENT_AREA_COLUMN_COUNT;
    using EquipmentModel = ViewModel::HeroEquipmentModelData;

    virtual void OnButton_Click(int index) = 0;
    const MyHeroEquipmentListData& Item(int index) const {
        return _myHeroEquipmentListDatas.at(static_cast<std::size_t>(index));
    }

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

protected:
    // Sorts the items by type, the best first. If sortingIndex > 0, keeps only the type sortingIndex - 1.
    std::vector<EquipmentModel> FilterAndSort(const std::vector<EquipmentModel>& all, int sortingIndex) const;
    // Shows the list from the top, and fills the last row with empty cells.
    void Show(const std::vector<EquipmentModel>& equipmentList);
    void ShowRows();     // call after a change of order; scrolls to the top
    void RefreshRows();  // call after a change of marks

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    std::vector<MyHeroEquipmentListData> _myHeroEquipmentListDatas;

private:
    Engine::Ref<Engine::ListView> listView;
    Engine::Ref<MyHeroEquipmentIconGroupCellView> rowTemplate;

    BOOST_DESCRIBE_CLASS(MyHeroEquipmentListArea, (Engine::Component), (), (), (listView, rowTemplate))
};
}  // namespace Brisel
