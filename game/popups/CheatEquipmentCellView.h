// A line of the developers' list of things.
#pragma once
#include "engine/ui/controls/ListView.h"
#include "game/popups/CheatEquipmentCellData.h"

namespace Engine {
class Button;
class Image;
class Text;
}  // namespace Engine

namespace Brisel {
class CheatEquipmentCellView : public Engine::CellView {
public:
    // CheatEquipmentListArea calls this right after taking a cell from the list, with the entry
    // that belongs to the cell's data index.
    void SetData(const CheatEquipmentCellData& data);

    void OnCreate() override;

private:
    Engine::Ref<Engine::Button> btnSelect;
    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::Text> textEquipmentType, textEquipmentIndex, textName, textGrade;
    // Held by value, so the cell keeps its own texts and callback even when the area clears and
    // refills its list.
    CheatEquipmentCellData _data;

    BOOST_DESCRIBE_CLASS(CheatEquipmentCellView, (Engine::CellView), (), (),
                         (btnSelect, imageGrade, imageIcon, textEquipmentType, textEquipmentIndex, textName,
                          textGrade))
};
}  // namespace Brisel
