// The list of the hero's stats, including the bonuses of equipment, weapons, relics and weapon families.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "engine/ui/controls/ListView.h"
#include "game/stage/workshop/stats/AbilityCellView.h"

namespace Brisel {
class StageClearRewardPopupController;

class StageClearAbilityArea : public Engine::Component, public Engine::ListSource {
public:
    void SetData();

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

    Engine::Ref<StageClearRewardPopupController> popupController;

    // ---- unused in Brisel
    void Init(StageClearRewardPopupController& popup);
    void UpdateAbilityValue();

private:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<AbilityCellView> rowCellView;
    std::vector<AbilityCellData> data;

    BOOST_DESCRIBE_CLASS(StageClearAbilityArea, (Engine::Component), (), (), (scroller, rowCellView))
};
}  // namespace Brisel
