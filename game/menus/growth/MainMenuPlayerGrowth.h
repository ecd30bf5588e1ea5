// The growth menu, in which the player buys permanent stat upgrades for gold. The fight stays visible above
// it; a click there opens the home menu. Tabs select how many levels one click buys.
#pragma once
#include "engine/core/Forward.h"
#include "game/stage/idle/BaseMainMenu.h"
#include "game/tables/Enums.h"

namespace Brisel {
class PlayerGrowthListArea;

class MainMenuPlayerGrowth : public BaseMainMenu {
public:
    void Init(MainMenuController& controller) override;
    void Open() override;
    void RefreshInfo() override;
    void SetSelectTab(int index);
    void OnClick_TransBlind();  // the area of the fight was clicked

    int LevelsPerPurchase() const;
    void OnGrowth(MasterData::AbilityType grown);

private:
    std::vector<Engine::Ref<Engine::Text>> textTabs, textSelectedTabs;
    std::vector<Engine::Ref<Engine::SceneObject>> selectedTabObjs;
    Engine::Ref<PlayerGrowthListArea> playerGrowthListArea;
    int selectTabIndex = 0;

    BOOST_DESCRIBE_CLASS(MainMenuPlayerGrowth, (BaseMainMenu), (SetSelectTab, OnClick_TransBlind), (),
                         (textTabs, textSelectedTabs, selectedTabObjs, playerGrowthListArea))
};
}  // namespace Brisel
