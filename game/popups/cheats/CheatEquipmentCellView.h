// List row of the developers' equipment list.
#pragma once
#include "engine/core/Forward.h"
#include "engine/ui/controls/ListView.h"
#include "game/popups/cheats/CheatEquipmentCellData.h"

namespace Brisel {
class CheatEquipmentCellView : public Engine::CellView {
public:
    void SetData(const CheatEquipmentCellData& data);
    // SelectAction is called without a test, so SetData must have supplied one before the row can
    // be clicked.
    void OnClick_Select() { _data.SelectAction(_data.equipmentIndex); }

private:
    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::Text> textEquipmentType, textEquipmentIndex, textName, textGrade;
    // Copy of the item now shown; a click takes both the index and the action from here, long
    // after SetData has returned.
    CheatEquipmentCellData _data;

    BOOST_DESCRIBE_CLASS(CheatEquipmentCellView, (Engine::CellView), (OnClick_Select), (),
                         (imageGrade, imageIcon, textEquipmentType, textEquipmentIndex, textName, textGrade))
};
}  // namespace Brisel
