// For developers: all things of one kind, to pick one. Its parameters: equipmentType; didSelect, which gets the
// index of the thing; and didClear, if all that the player holds of that kind can be taken from him.
#pragma once
#include "engine/ui/controls/ListView.h"
#include "game/popups/cheats/CheatEquipmentCellData.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CheatEquipmentCellView;

class CheatSelectEquipmentListPopupController : public VelmorGames::Navigation::PopupController,
                                                public Engine::ListSource {
public:
    void OnClick_Select(int equipmentIndex);
    void OnClick_AllClear();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    void SetData(MasterData::EquipmentType type);

    Engine::Ref<Engine::Button> btnAllClear;
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<CheatEquipmentCellView> cellTemplate;
    std::vector<CheatEquipmentCellData> _data;
    std::function<void(int)> _didSelect;
    std::function<void()> _didClear;

    BOOST_DESCRIBE_CLASS(CheatSelectEquipmentListPopupController, (PopupController), (OnClick_AllClear), (),
                         (btnAllClear, scroller, cellTemplate))
};
}  // namespace Brisel
