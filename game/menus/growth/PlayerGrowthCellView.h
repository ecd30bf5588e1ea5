// One stat that can be upgraded: its level, the value after the next upgrade, and the price.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/ui/controls/ListView.h"
#include "game/player/Forward.h"
#include "game/player/PlayerGrowth.h"

namespace Brisel {
class CostCurrencyInfo;
class PlayerGrowthButton;
class PlayerGrowthListArea;

class PlayerGrowthCellView : public Engine::CellView {
public:
    void SetData(PlayerGrowthListArea& list, const MasterData::PlayerGrowthTable& row);
    void UpdateData();
    void UpdateCost();
    void CheckEnableGrowth();  // starts repeated purchases if an upgrade can be bought
    void OnGrowth();           // one purchase
    void Cheat_OnClick_Reset();

    void OnCreate() override;

private:
    void ShowLevel(int level);
    void ShowValue(int level);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Ref<Engine::TweenAnimation> aniGrowth;
    Engine::Ref<Engine::Text> textLevel, textInfo, textAbilityValueInfo, textMaxLevelInfo;
    Engine::Ref<CostCurrencyInfo> costCurrencyInfo;
    Engine::Ref<PlayerGrowthButton> btnGrowth;
    Engine::Ref<Engine::SceneObject> btnGrowthMax, cheatObj;

    Engine::Ref<PlayerGrowthListArea> _list;
    const MasterData::PlayerGrowthTable* _row = nullptr;
    const ViewModel::PlayerGrowth::GrowthValueTables* playerGrowthValueTableList = nullptr;
    int _growthMultiValue = 0;  // levels that the next purchase buys; 0 at the cap
    bool _isBtnInteractable = false;

    BOOST_DESCRIBE_CLASS(PlayerGrowthCellView, (CellView), (OnGrowth, Cheat_OnClick_Reset), (),
                         (imageIcon, aniGrowth, textLevel, textInfo, textAbilityValueInfo, textMaxLevelInfo,
                          costCurrencyInfo, btnGrowth, btnGrowthMax, cheatObj))
};
}  // namespace Brisel
