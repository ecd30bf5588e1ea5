// Data of a row in a grid of equipment icons. All rows of a grid share the list; RowIndex tells the part to
// show.
#pragma once
#include <functional>
#include <memory>
#include <vector>
#include "game/player/Forward.h"
#include "game/player/records/EquipmentData.h"
#include "game/tables/Constants.h"

namespace Brisel {
class EquipmentIconCellView;

struct EquipmentIconCellData {
    virtual ~EquipmentIconCellData() = default;
};

struct EquipmentIconGroupItemCellData : EquipmentIconCellData {
    static constexpr int COLUMNS = MasterData::Constants::MAX_STAGE_CLEAR_EQUIPMENT_AREA_COLUMN_COUNT;
    using Action = std::function<void(const EquipmentIconGroupItemCellData& row, int index,
                                      EquipmentIconCellView& cell)>;

    std::shared_ptr<const std::vector<ViewModel::EquipmentData>> Datas;
    Action SelectAction;  // index: in the whole list
    int RowIndex = 0;
    const ViewModel::EquipmentViewModel* equipmentViewModel = nullptr;
    bool isHave = false;
};
}  // namespace Brisel
