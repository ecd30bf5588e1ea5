// The growth menu: gold becomes strength that stays. The fight goes on above it, and a touch there leads home. Its
// tabs say how many levels one press buys.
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
    void OnClick_TransBlind();

    int MultipleValue() const;  // levels that one press buys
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
