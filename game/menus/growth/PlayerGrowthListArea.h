// The list of stats that can be upgraded. Each purchase updates the prices of all rows.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/controls/ListView.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class MainMenuPlayerGrowth;
class PlayerGrowthCellView;

class PlayerGrowthListArea : public Engine::Component, public Engine::ListSource {
public:
    void Init(MainMenuPlayerGrowth& menu);
    void UpdateInfo();
    void UpdateCost();
    int LevelsPerPurchase() const;
    void OnGrowth(MasterData::AbilityType grown);  // called by a row after a purchase

    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::ListView> listView;
    Engine::Ref<PlayerGrowthCellView> cellTemplate;
    Engine::Ref<MainMenuPlayerGrowth> mainMenuPlayerGrowth;

    BOOST_DESCRIBE_CLASS(PlayerGrowthListArea, (Engine::Component), (), (), (listView, cellTemplate))
};
}  // namespace Brisel
