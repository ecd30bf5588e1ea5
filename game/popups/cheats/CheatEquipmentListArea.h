// List of all equipment of one type, for developers.
#pragma once
#include "engine/ui/controls/ListView.h"
#include "game/popups/cheats/CheatEquipmentCellData.h"

namespace Brisel {
// Forward declarations are enough, as this header only refers to both classes.
class CheatEquipmentCellView;
class CheatSelectEquipmentListPopupController;

// Component and list source in one: a ListView asks it for the number of cells, then for the size
// and view of a cell by dataIndex.
class CheatEquipmentListArea : public Engine::Component, public Engine::ListSource {
public:
    // Called from the popup's OnPush, with the type that the popup was given.
    void Init(CheatSelectEquipmentListPopupController& popup, MasterData::EquipmentType type);
    void SetData(MasterData::EquipmentType type);

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    // Returns a reference, so it can't answer that there is no cell.
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<CheatEquipmentCellView> cellTemplate;
    Engine::Ref<CheatSelectEquipmentListPopupController> popupController;
    std::vector<CheatEquipmentCellData> _data;

    BOOST_DESCRIBE_CLASS(CheatEquipmentListArea, (Engine::Component), (), (), (scroller, cellTemplate))
};
}  // namespace Brisel
