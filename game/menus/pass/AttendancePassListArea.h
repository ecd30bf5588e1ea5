// The list of days in the attendance pass. It opens at the current day.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/controls/ListView.h"
#include "game/menus/pass/AttendancePassCellData.h"
#include "game/player/Forward.h"

namespace Brisel {
class AttendancePassBaseCellView;
class AttendancePassPopupController;

class AttendancePassListArea : public Engine::Component, public Engine::ListSource {
public:
    void SetData(AttendancePassPopupController& popup);
    void CheckJump();
    void RefreshListInfo();
    void GetButton_Click(MasterData::AttendancePassType track);  // a reward was clicked; claims its track

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<AttendancePassBaseCellView> cellTemplate;
    Engine::Ref<AttendancePassPopupController> _popup;
    std::vector<AttendancePassCellData> _data;

    BOOST_DESCRIBE_CLASS(AttendancePassListArea, (Engine::Component), (), (), (scroller, cellTemplate))
};
}  // namespace Brisel
